/** The rows of the game tables as the store holds them. */
export type * from './rows/adventure'
export type * from './rows/bonds'
export type * from './rows/cards'
export type * from './rows/cell'
export type * from './rows/heroes'
export type * from './rows/items'
export type * from './rows/progress'
