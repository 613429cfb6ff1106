// Measures how long it takes to render and check an e-mail of 100 KB: npm run bench
import { checkMail } from '../shared/mail/check/checkMail.ts'
import { renderMail } from '../shared/mail/render/renderMail.ts'

/**
 * The reported median is the entry at index ROUNDS / 4 of the later half: with 400 rounds, 200
 * times are sorted and index 100 is read. Keep this divisible by 4, or the index becomes a
 * fraction, finds nothing and the median falls back to 0.
 */
const ROUNDS = 400
const KILOBYTE = 1024

const NEWS = [
  { type: 'heading', level: 2, runs: [{ t: 'Nytt på caféet' }] },
  {
    type: 'text',
    paras: [
      [{ t: 'Hej ' }, { tag: 'first_name', fb: 'du' }, { t: ', nu är ' }, { t: 'bullarna', b: true }],
      [{ t: 'Boka ett bord', href: 'https://cafe.example/boka' }, { t: ' eller kom förbi. '.repeat(20) }],
      { list: 'bullet', items: [[{ t: 'Kaffe & bulle' }], [{ t: 'Soppa' }], [{ t: 'Saft' }]] },
    ],
  },
  { type: 'image', src: 'https://cafe.example/bulle.jpg', alt: 'En bulle' },
  { type: 'button', label: 'Boka bord', href: 'https://cafe.example/boka' },
]

const buildMail = (pieces: number) => ({
  subject: 'Veckans brev från caféet',
  preheader: 'Bullar, soppa och musik',
  lang: 'sv',
  blocks: Array.from({ length: pieces }, () => ({
    type: 'columns',
    bg: '#0f2a3a',
    cols: [{ blocks: NEWS }, { blocks: NEWS }],
  })),
})

const urls = { site: 'https://brindlemark.com', linkHost: 'brindlemark.com' }
const context = { urls, mode: 'send' } as const
let pieces = 1
// Adds one piece at a time until the rendered e-mail has at least 102,400 bytes. The size is that
// of the output, so it can't be computed from the input beforehand.
while (renderMail(buildMail(pieces), context).bytes < 100 * KILOBYTE) pieces++
const mail = buildMail(pieces)

/**
 * Both steps share one measurement. The e-mail was built before, so building it costs no measured
 * time.
 */
const times = Array.from({ length: ROUNDS }, () => {
  const started = performance.now()
  renderMail(mail, context)
  checkMail(mail, context)
  return performance.now() - started
})
// The first half of the rounds is for warming up.
const median = times.slice(ROUNDS / 2).sort((a, b) => a - b)[ROUNDS / 4] ?? 0
const size = Math.round(renderMail(mail, context).bytes / KILOBYTE)
console.log(`An e-mail of ${size} KB is drawn and checked in ${median.toFixed(1)} ms`)
