export const compact = (css: string): string => css.replace(/\n\s*/g, '')

const sizeOf = (size: number | string): string => (typeof size === 'number' ? `${size}px` : size)

/**
 * A size that grows with the page. `--w` is one percent of the width of the page's content, or of the window in older
 * browsers.
 */
export const fluid = (min: number | string, percent: number, max: number | string): string =>
  `clamp(${sizeOf(min)},${percent}*var(--w),${sizeOf(max)})`

/** Converts `min` and `max` from pixels to rem, so that texts grow with the browser's font size. */
export const fluidText = (min: number, percent: number, max: number): string =>
  fluid(`${min / 16}rem`, percent, `${max / 16}rem`)

/** At least 1.4rem, so that small headings grow with the browser's font size. */
export const fluidHeading = (min: number, percent: number, max: number | string): string =>
  `max(1.4rem,${fluid(min, percent, max)})`

export const formShape = `border:1px solid var(--line);border-radius:calc(var(--r) + 4px);padding:${fluid(24, 6, 44)}`
export const cardShape = 'border:1px solid var(--line);border-radius:var(--r);padding:26px'
