/** "#0" is black; everything else is a colour of the web. */
export const css = (color: string) => (color === '#0' ? '#000000' : color)
