import type { PageStyle } from '../../document/pageTheme.ts'

const NAMES = ['dw', 'dls', 'dtt', 'dlh', 'h1', 'h2', 'qw', 'bls', 'btt', 'col', 'gap'] as const

export type TypeScale = Record<(typeof NAMES)[number] | 'padt', string>

const scale = (values: string, padt: string): TypeScale => {
  const parts = values.split(' ')
  return {
    ...(Object.fromEntries(NAMES.map((name, at) => [name, parts[at]])) as TypeScale),
    padt: `clamp(${padt.split(' ').join()})`,
  }
}

/**
 * Headings: weight, letter spacing, case, line height, largest sizes of h1 and h2. Then the weight of quotes,
 * letter spacing and case of buttons, the reading column and the space after a block; last, the space on top.
 */
export const styleTypeScale: Record<PageStyle, TypeScale> = {
  minimal: scale('700 -0.025em none 1.08 60px 38px 600 0 none 680px 26px', '40px 9vw 88px'),
  photo: scale('700 0.005em uppercase 0.92 96px 56px 600 0.01em none 680px 30px', '40px 9vw 88px'),
  studio: scale('500 -0.01em none 1.05 76px 46px 400 0 none 700px 48px', '32px 7vw 72px'),
  editorial: scale('400 -0.015em none 1.02 92px 52px 400 0.02em none 680px 56px', '32px 7vw 72px'),
  launch: scale('800 -0.04em none 1 104px 54px 600 0 none 720px 56px', '24px 5vw 48px'),
  calm: scale('500 -0.005em none 1.1 64px 42px 400 0.01em none 680px 52px', '32px 7vw 72px'),
  sport: scale('700 0.01em uppercase 0.92 110px 60px 700 0.06em uppercase 720px 52px', '32px 7vw 72px'),
  menu: scale('700 -0.01em none 1.05 72px 42px 400 0.01em none 680px 48px', '32px 7vw 72px'),
  letter: scale('700 -0.02em none 1.1 56px 34px 400 0 none 600px 44px', '40px 9vw 96px'),
  night: scale('400 -0.02em none 1 112px 52px 400 0.14em uppercase 600px 52px', '40px 9vw 96px'),
}
