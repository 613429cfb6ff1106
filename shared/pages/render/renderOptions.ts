import type { PageKind } from '../document/pageDocument.ts'
import type { PageService } from '../pageService.ts'

/** A picture with its size in pixels. */
export interface PageImage {
  url: string
  w?: number
  h?: number
}

/** What a page shows of a sign-up form. */
export interface PageForm {
  code: string
  askName: boolean
  enabled: boolean
  emailLabel: string
  nameLabel: string
  button: string
}

/** A post of the business, as a picture that leads to it. */
export interface PagePost {
  image: string
  caption: string
  href: string
}

/** What a page is drawn with. All addresses of pictures are whole. */
export interface PageRenderOptions {
  service: PageService
  kind?: PageKind
  /** What visitors get is the published page; members see previews. */
  mode?: 'preview' | 'publish'
  /** For whoever looks for a block in a preview. */
  hasAnchors?: boolean
  /** The page's name, for want of a better title. */
  name?: string
  /** The workspace's. */
  brandName?: string
  /** The page's public address. */
  url?: string
  /** Of the copyright; the present one when not given. */
  year?: number
  media?: Readonly<Record<string, PageImage>>
  logo?: { url: string } | null
  forms?: Readonly<Record<string, PageForm>>
  posts?: readonly PagePost[]
  /** What the addresses of a published page's numbers and reports end in. */
  statsBase?: string
  /** What is added to a published page's links. */
  track?: { utm?: boolean; campaign?: string; ref?: string }
}

/** Of the second the first is a part, word by word: whoever serves the page can vouch for it. */
export interface RenderedPage {
  html: string
  css: string
}
