/** Something wrong in the game's own files. Commands print its message alone, since nothing is wrong in their code. */
export class Fault extends Error {}
