/*
 * Builds random mail documents, and contexts to go with them, in which ordinary values are mixed
 * with wrong types, script-like text and names that objects inherit. mail() assembles a whole
 * document from text(), a theme and nested blocks, and #orInvalid swaps some of the finished parts
 * for something unusable. All draws go through #next and one shared state, so the order of the
 * calls decides the result. One extra draw in a method therefore shifts every later value for the
 * same seed.
 */
import { MAIL_BLOCK_TYPES, SOCIAL_NETWORKS } from '../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../shared/mail/document/mailMarkup.ts'

const PIECES = [
  'Soppa & bulle ',
  'x',
  ' ',
  '\n',
  '<script>alert(1)</script>',
  '"><img src=x onerror=alert(1)>',
  "' onclick='alert(1)",
  '--><!--[if mso]>',
  '</style></title>',
  'javascript:alert(1)',
  'https://cafe.example/?a=b&c="><b>',
  '&lt;&#60;&amp;',
  '**',
  '_',
  '- ',
  '\n1. ',
  '[',
  '](',
  ')',
  '{{',
  '}}',
  '|',
  '{{first_name|<b>}}',
  '{{__proto__}}',
  '{{constructor|x}}',
  '😀',
  '\ud83d',
  '\ude00',
  '\u{0}',
  '\u{feff}\u{2028}\r',
] as const

/**
 * Ordinary links next to ones that test how a scheme is recognised: in capitals, after a space,
 * split by a line break or without a host.
 */
const HREFS = [
  'https://cafe.example/',
  'HTTP://cafe.example/?q=hej@cafe.example',
  'mailto:hej@cafe.example?subject="><b>',
  'http://localhost:8080/a.jpg',
  'https://cafe.example/{{first_name}}#"onload="alert(1)',
  'javascript:alert(1)',
  'java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  ' vbscript:x',
  '//cafe.example',
  'https://',
]

/**
 * Besides six-digit colours there are a short form, one with spaces around it and text that would
 * end a CSS rule.
 */
const COLORS = [
  '#ffffff',
  '#000000',
  '#F4B860',
  ' #0f2a3a ',
  '#fff',
  'red;}</style><script>',
  'url(https://a.se)',
]

/**
 * One pool serves many fields, so a block can get '1:2' as its align or 'quote' as its ratio. The
 * first three are names that plain objects inherit, which a careless lookup in an object would
 * find.
 */
const WORDS = [
  'constructor',
  '__proto__',
  'toString',
  'left',
  'center',
  'serif',
  'auto',
  'none',
  'l',
  'xl',
  'xxl',
  'lead',
  'small',
  'eyebrow',
  'quote',
  'full',
  'content',
  'outline',
  'number',
  '1:2',
  '2:1',
  '1:1:1',
  'sv',
  'it',
]

/**
 * Used for tags and media ids. Three of the names exist on every ordinary object without being
 * set.
 */
const KEYS = ['first_name', 'city', 'constructor', '__proto__', 'hasOwnProperty', 'Bad key', '']

/** Nested so deeply that a recursive function overflows the stack. */
const DEEPLY_NESTED = Array.from({ length: 20_000 }).reduce<unknown>(
  (inner) => ({ runs: [inner], items: [inner] }),
  null,
)

/** Random e-mails, with many invalid values. The same seed always gives the same e-mails. */
export class TestMails {
  #state: number

  /**
   * The seed must be a whole number from 1 to 2147483646. A state of 0 would stay 0, and a
   * negative one would give #pick negative indexes.
   */
  constructor(seed: number) {
    this.#state = seed
  }

  /**
   * A multiplicative generator: state 1 becomes 48271, and then 48271 * 48271 % 2147483647 =
   * 182605794. The product stays far below 2 ** 53, so it is exact. The result lies between 0 and
   * 1, both excluded.
   */
  #next(): number {
    this.#state = (this.#state * 48271) % 2147483647
    return this.#state / 2147483647
  }

  #chance = (share: number): boolean => this.#next() < share

  /**
   * The list must not be empty, or the cast would hide an undefined. With five items, a draw of
   * 0.5 gives index 2.
   */
  #pick = <Item>(items: readonly Item[]): Item => items[Math.floor(this.#next() * items.length)] as Item

  /**
   * Makes 0 to `few` items, but in one of a hundred cases up to 99, to cover long lists too.
   */
  #list<Item>(make: () => Item, few: number): Item[] {
    const length = Math.floor(this.#next() * (this.#chance(0.01) ? 100 : few + 1))
    return Array.from({ length }, make)
  }

  text(): string {
    const text = this.#list(() => this.#pick(PIECES), 4).join('')
    return this.#chance(0.01) ? text.repeat(200) : text
  }

  /**
   * The argument is built before the draw, so its own draws are used up even when the value is
   * then replaced.
   */
  #orInvalid = (value: unknown): unknown => (this.#chance(0.05) ? this.#invalidValue() : value)

  /**
   * The choices are functions, so only the picked one is built. As plain values, the entries that
   * call this method again would recurse without end. The block gets depth 3, at which it has no
   * columns.
   */
  #invalidValue(): unknown {
    return this.#pick<() => unknown>([
      () => null,
      () => undefined,
      () => Number.NaN,
      () => -1e21,
      () => 2.5,
      () => true,
      () => [],
      () => [[this.#invalidValue()]],
      () => new Array(3),
      () => Object.create(null),
      () => JSON.parse('{"__proto__": {"type": "text"}, "toString": 1, "length": 9}'),
      () => new Date(0),
      () => () => 'x',
      () => Symbol('x'),
      () => 7n,
      () => DEEPLY_NESTED,
      () => this.text(),
      () => this.block(3),
    ])()
  }

  /**
   * About one run in five is a tag with a fallback, the others are formatted text. Each field can
   * be invalid, and so can the run as a whole.
   */
  #run = (): unknown =>
    this.#orInvalid(
      this.#chance(0.2)
        ? { tag: this.#orInvalid(this.#pick(KEYS)), fb: this.#orInvalid(this.text()) }
        : {
            t: this.#orInvalid(this.text()),
            b: this.#orInvalid(this.#chance(0.3)),
            i: this.#orInvalid(this.#chance(0.3)),
            href: this.#chance(0.3) ? this.#orInvalid(this.#pick(HREFS)) : undefined,
          },
    )

  #runs = (): unknown => this.#orInvalid(this.#list(this.#run, 3))

  /** A paragraph as an array of text runs, as `{ runs }` (the form in the database), or as a list. */
  #paragraph = (): unknown =>
    this.#pick([
      this.#runs,
      () => ({ runs: this.#runs() }),
      () => ({ list: this.#pick(WORDS), items: this.#orInvalid(this.#list(this.#paragraph, 1)) }),
    ])()

  /** A block has the fields of all types, whatever its own type is. */
  block(depth = 0): unknown {
    // 'constructor' is an unknown type that a lookup in a plain object would still find.
    const type = this.#pick([...MAIL_BLOCK_TYPES, 'constructor'])
    // Blocks at depth 0, 1 and 2 can hold columns, those at depth 3 can't, which bounds the
    // nesting. A few blocks of other types get columns as well.
    const hasColumns = depth < 3 && (type === 'columns' || this.#chance(0.02))
    return this.#orInvalid({
      id: this.#orInvalid(
        this.#pick(['abcd', 'ABCD', 'footer', '__proto__', `b${Math.floor(this.#next() * 1e6)}`]),
      ),
      type: this.#orInvalid(type),
      pad: this.#pick(WORDS),
      bg: this.#chance(0.3) ? this.#pick(COLORS) : undefined,
      mediaId: this.#chance(0.5) ? this.#pick([...KEYS, 'm1']) : null,
      src: this.#orInvalid(this.#pick(HREFS)),
      w: this.#orInvalid(this.#next() * 5000),
      h: this.#orInvalid(String(this.#next() * 5000)),
      alt: this.#orInvalid(this.text()),
      align: this.#pick(WORDS),
      band: this.#chance(0.5),
      level: this.#pick([1, 2, '2']),
      runs: this.#runs(),
      size: this.#pick(WORDS),
      font: this.#pick(WORDS),
      style: this.#pick(WORDS),
      paras: this.#chance(0.1) ? parseMailText(this.text()) : this.#orInvalid(this.#list(this.#paragraph, 3)),
      width: this.#pick(WORDS),
      decorative: this.#chance(0.3),
      href: this.#orInvalid(this.#pick(HREFS)),
      label: this.#orInvalid(this.text()),
      variant: this.#pick(WORDS),
      full: this.#chance(0.5),
      postId: this.#chance(0.5) ? this.text() : null,
      caption: this.#orInvalid(this.text()),
      links: this.#orInvalid(this.#list(() => this.#orInvalid(this.#link()), 3)),
      ratio: this.#pick(WORDS),
      stack: this.#chance(0.5),
      cols: hasColumns && this.#orInvalid(this.#list(() => ({ blocks: this.#blocks(depth + 1) }), 3)),
    })
  }

  #blocks = (depth: number): unknown => this.#orInvalid(this.#list(() => this.block(depth), 5))

  #link = () => ({ net: this.#pick([...SOCIAL_NETWORKS, 'constructor']), href: this.#pick(HREFS) })

  mail = (): unknown =>
    this.#orInvalid({
      subject: this.#orInvalid(this.text()),
      preheader: this.#orInvalid(this.text()),
      lang: this.#pick(WORDS),
      theme: this.#orInvalid(this.#theme()),
      blocks: this.#blocks(0),
    })

  #theme() {
    const names = ['page', 'card', 'text', 'muted', 'band', 'accent', 'onAccent', 'link', 'onBand', 'root']
    const colors = names.map((name) => [name, this.#orInvalid(this.#pick(COLORS))])
    return {
      ...Object.fromEntries(colors),
      font: this.#pick(WORDS),
      radius: this.#orInvalid(this.#next() * 40),
    }
  }

  /**
   * The fields are parsed from JSON because `__proto__` in an object literal would set the
   * prototype instead of making a property. The city is a number on purpose of variety in types,
   * and nothing here passes through #orInvalid.
   */
  context() {
    return {
      contact: { first_name: this.text(), fields: JSON.parse('{"__proto__": "<b>", "city": 7}') },
      sender: { companyName: this.text(), postalAddress: this.text(), fromName: this.text() },
      footer: { website: this.#pick(HREFS), social: this.#list(this.#link, 3) },
      reason: this.text(),
    }
  }
}
