/** A deep copy made of plain lists and records; a member that is null becomes an empty record. */
export function copyObject<T>(source: T): T {
  const copy = (value: unknown) => (typeof value === 'object' ? copyObject(value) : value)
  if (Array.isArray(source)) return source.map(copy) as T
  return Object.fromEntries(Object.entries(source ?? {}).map(([key, value]) => [key, copy(value)])) as T
}

/** A new instance that takes over the fields it has in common with the record. */
export function newA<T extends object>(Class: new () => T, record: object): T {
  if (!Class) throw new Error('newA needs a class')
  return injectProp(new Class(), record)
}

/** Fields that the instance lacks are passed over; the texts "true" and "false" become flags. */
export function injectProp<T extends object>(instance: T, record: object): T {
  for (const [key, value] of Object.entries(record)) {
    if (!Object.hasOwn(instance, key)) continue
    Object.assign(instance, { [key]: value === 'true' ? true : value === 'false' ? false : value })
  }
  return instance
}

/** The class name of an instance or of a class. */
export function getClassName(value: unknown): string | undefined {
  if (typeof value === 'function') return value.name
  return typeof value === 'object' ? value?.constructor?.name : undefined
}
