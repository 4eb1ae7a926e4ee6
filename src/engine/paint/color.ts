/** "#0" means black; all other texts are CSS colours. */
export const css = (color: string) => (color === '#0' ? '#000000' : color)
