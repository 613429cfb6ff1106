/** Every visitor gets the sheets, so the line breaks of the source stay here. */
export const compact = (css: string): string => css.replace(/\n\s*/g, '')

const sizeOf = (size: number | string): string => (typeof size === 'number' ? `${size}px` : size)

/**
 * A size that is a share of the page column's width, between two others.
 * The unit is a property, because a browser that doesn't know it would drop a size that also has a `var()`.
 */
export const fluid = (min: number | string, percent: number, max: number | string): string =>
  `clamp(${sizeOf(min)},${percent}*var(--w),${sizeOf(max)})`

/** The same for texts, which grow with the size that people have chosen in their browser. */
export const fluidText = (min: number, percent: number, max: number): string =>
  fluid(`${min / 16}rem`, percent, `${max / 16}rem`)

/** Headings are large as they are, but never smaller than the texts that have grown. */
export const fluidHeading = (min: number, percent: number, max: number | string): string =>
  `max(1.4rem,${fluid(min, percent, max)})`

/** The usual look of forms and cards, to which boxes of an own colour return in every style. */
export const formShape = `border:1px solid var(--line);border-radius:calc(var(--r) + 4px);padding:${fluid(24, 6, 44)}`
export const cardShape = 'border:1px solid var(--line);border-radius:var(--r);padding:26px'
