/*
 * Checks the QR encoder from text to matrix, SVG, data URI and file name. Whole matrices are
 * compared by hash, and the capacity limits by the side length, which starts at 21 modules and
 * grows by 4 with each version.
 */
import { expect, test } from 'vitest'
import { qrDataUri, qrEncode, qrFileName, qrSvg } from './qr.ts'

test.each([
  ['a code whose best mask depends on a finder-like pattern at the edge', 'bio', 29, '4809efea'],
  ['a code with version information and several blocks', 'a'.repeat(100), 49, '81ac9c28'],
  ['a code with blocks of two lengths and a long length field', 'å'.repeat(80), 57, '312d7c16'],
])('%s', async (_, code, size, digest) => {
  const matrix = qrEncode(`https://m.me/1234567?ref=${code}`)
  expect(matrix).toHaveLength(size)
  // One byte, 0 or 1, for each module, row by row. The first four bytes of the hash stand for the
  // whole matrix.
  const hash = await crypto.subtle.digest('SHA-256', Uint8Array.from(matrix.flat().map(Number)))
  expect(new DataView(hash).getUint32(0).toString(16)).toBe(digest)
})

// Version 1 holds 128 bits. 14 bytes need 4 + 8 + 112 = 124 and fit; 15 need 132 and move to
// version 2. From 181 bytes on, version 10 is needed, whose length field has 16 bits instead of 8.
test.each([
  [0, 21],
  [14, 21],
  [15, 25],
  [180, 53],
  [181, 57],
  [213, 57],
])('%i bytes need %i modules a side', (bytes, size) => {
  expect(qrEncode('x'.repeat(bytes))).toHaveLength(size)
})

test('the length counts in bytes, and a text that is too long throws', () => {
  // "å" takes two bytes in UTF-8, so these 14 characters are 15 bytes.
  expect(qrEncode(`${'x'.repeat(13)}å`)).toHaveLength(25)
  expect(() => qrSvg('å'.repeat(107))).toThrow('Text too long for a QR code: 214 bytes, at most 213 fit.')
})

test('the SVG has an empty border, and the data URI contains the same SVG', () => {
  const svg = qrSvg('a', { size: 192, margin: 2, dark: 'navy' })
  // 21 modules and a margin of 2 on both sides make 25. The first dark square therefore starts at
  // 2, not 0.
  expect(svg).toMatch(
    /^<svg xmlns="http:\/\/www\.w3\.org\/2000\/svg" width="192" height="192" viewBox="0 0 25 25" shape-rendering="crispEdges"><rect width="25" height="25" fill="#fff"\/><path d="M2 2h1v1h-1zM3 2h1v1h-1z.*" fill="navy"\/><\/svg>$/,
  )
  // Commas in the SVG would be percent-encoded, so the split finds only the one after the type.
  const [type, picture = ''] = qrDataUri('a', { size: 192, margin: 2, dark: 'navy' }).split(',')
  expect([type, decodeURIComponent(picture)]).toEqual(['data:image/svg+xml;utf8', svg])
})

// Each run of other characters becomes one hyphen, and hyphens at the ends are cut. "!!!" leaves
// nothing, so "link" steps in.
test.each([
  ['Summer sale!', 'Summer-sale-qr.svg'],
  ['Vår kampanj', 'Vår-kampanj-qr.svg'],
  ['!!!', 'link-qr.svg'],
  [undefined, 'link-qr.svg'],
])('the code of %j is saved as %s', (name, file) => {
  expect(qrFileName(name)).toBe(file)
})
