import { expect, test } from 'vitest'
import { pageQrFileName } from './pageQr.ts'

test.each([
  ['https://brindlemark.page/sunrise/yoga', 'png', 'brindlemark-page-sunrise-yoga-qr.png'],
  ['http://pages.localhost:5200/sunrise/', 'svg', 'http-pages-localhost-5200-sunrise-qr.svg'],
] as const)('the file name of the QR code for %s comes from the URL', (url, extension, name) => {
  expect(pageQrFileName(url, extension)).toBe(name)
})
