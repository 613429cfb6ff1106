/** In lower case and without the dot. Empty if there is no extension. */
export const fileExtension = (name: string): string => /\.([^.]*)$/.exec(name)?.[1]?.toLowerCase() ?? ''
