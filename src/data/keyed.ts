/** Entries by id. A number and its decimal text are the same key. A loop visits the numeric keys in rising order. */
export type Keyed<T> = { [id: number | string]: T | undefined }

export const valuesOf = <T>(list: Keyed<T>) => Object.values(list) as T[]

/** The rows by one of their columns; of two rows with the same key the later one stays. */
export function keyBy<T extends object>(rows: readonly T[], column: keyof T): Keyed<T> {
  const list: Keyed<T> = {}
  for (const row of rows) list[row[column] as string] = row
  return list
}
