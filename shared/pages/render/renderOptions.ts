import type { DeploymentUrls } from '../deploymentUrls.ts'
import type { PageKind } from '../document/pageDocument.ts'

export interface PageImage {
  url: string
  w?: number
  h?: number
}

export interface PageForm {
  /** The form's id in public URLs. */
  code: string
  askName: boolean
  enabled: boolean
  emailLabel: string
  nameLabel: string
  button: string
}

export interface PagePost {
  image: string
  caption: string
  href: string
}

/** The pictures in `media` and the `logo` need HTTPS URLs, except on localhost. Others are not shown. */
export interface PageRenderOptions {
  urls: DeploymentUrls
  kind?: PageKind
  mode?: 'preview' | 'publish'
  /** Gives each block an id, so that a preview can scroll to it. */
  hasAnchors?: boolean
  /** The page's name. It becomes the HTML title if `seo.title` and the hero's heading are empty. */
  name?: string
  /** The workspace's name. */
  brandName?: string
  /** The page's public URL. */
  url?: string
  /** The copyright year, by default the current one. */
  year?: number
  media?: Readonly<Record<string, PageImage>>
  logo?: { url: string } | null
  forms?: Readonly<Record<string, PageForm>>
  posts?: readonly PagePost[]
  /**
   * The page's public id, such as "w1.spring", in the URLs that count views and clicks, and in the URL for reporting
   * the page.
   */
  statsBase?: string
  /**
   * Adds tags such as `utm_campaign` to the links of a published page. `ref` is added to Stripe payment links, so that
   * a sale can be credited to the page.
   */
  track?: { utm?: boolean; campaign?: string; ref?: string }
}

/** `html` contains `css` unchanged, so the server can allow it by its hash in the Content-Security-Policy. */
export interface RenderedPage {
  html: string
  css: string
}
