import type { PageStyle } from '../../document/pageTheme.ts'

const NAMES = ['col', 'gap', 'padt', 'dw', 'dls', 'dtt', 'dlh', 'h1', 'h2', 'qw', 'bls', 'btt'] as const

type TypeScale = Record<(typeof NAMES)[number], string>

const scale = (values: string): TypeScale => {
  const parts = values.split(' ')
  return Object.fromEntries(NAMES.map((name, at) => [name, parts[at]])) as TypeScale
}

/**
 * The values have the order of `NAMES`. General: text column, gap between blocks, top padding. Headings: weight, letter
 * spacing, case, line height, sizes of h1 and h2. Quotes: weight. Buttons: letter spacing, case.
 */
export const styleTypeScale: Record<PageStyle, TypeScale> = {
  minimal: scale('680px 26px clamp(40px,9vw,88px) 700 -0.025em none 1.08 60px 38px 600 0 none'),
  photo: scale('680px 30px clamp(40px,9vw,88px) 700 0.005em uppercase 0.92 96px 56px 600 0.01em none'),
  studio: scale('700px 48px clamp(32px,7vw,72px) 500 -0.01em none 1.05 76px 46px 400 0 none'),
  editorial: scale('680px 56px clamp(32px,7vw,72px) 400 -0.015em none 1.02 92px 52px 400 0.02em none'),
  launch: scale('720px 56px clamp(24px,5vw,48px) 800 -0.04em none 1 104px 54px 600 0 none'),
  calm: scale('680px 52px clamp(32px,7vw,72px) 500 -0.005em none 1.1 64px 42px 400 0.01em none'),
  sport: scale('720px 52px clamp(32px,7vw,72px) 700 0.01em uppercase 0.92 110px 60px 700 0.06em uppercase'),
  menu: scale('680px 48px clamp(32px,7vw,72px) 700 -0.01em none 1.05 72px 42px 400 0.01em none'),
  letter: scale('600px 44px clamp(40px,9vw,96px) 700 -0.02em none 1.1 56px 34px 400 0 none'),
  night: scale('600px 52px clamp(40px,9vw,96px) 400 -0.02em none 1 112px 52px 400 0.14em uppercase'),
}
