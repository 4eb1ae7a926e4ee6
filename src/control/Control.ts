// biome-ignore lint/suspicious/noExplicitAny: replaced by the operations' own types once they exist
type Operation = (...args: any[]) => any

/** Opens and closes every screen. A holder that imports nothing, so that every room may call it. */
export const Control = {} as Record<string, Operation>
