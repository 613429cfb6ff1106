/*
 * Extracts the `--bm-` variables with hex colours from the raw style sheet and compares them with
 * the shared palette, so that neither can change alone.
 */
import { expect, test } from 'vitest'
import { PALETTE } from '../../../shared/palette.ts'
import tokens from './tokens.css?raw'

test('the style sheet has the palette that e-mails and pages are drawn with', () => {
  const colours = Array.from(tokens.matchAll(/--bm-(\w+): (#\w+);/g), ([, name, colour]) => [name, colour])
  expect(Object.fromEntries(colours)).toEqual(PALETTE)
})
