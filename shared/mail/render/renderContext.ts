import type { MailDocument, PictureBlock } from '../document/mailDocument.ts'

/** Where the product has what its e-mails show and lead through. A deployment's setting. */
export interface MailService {
  /** The product's web site, without a slash at its end. */
  site: string
  /** The host that counts clicks. */
  linkHost: string
}

/** How a workspace signs its e-mails. */
export interface MailFooterContext {
  sender: { companyName?: string; postalAddress?: string }
  footer: { website?: string; social?: { net: string; href: string }[]; poweredBy?: boolean }
}

export interface MailRenderContext extends Partial<MailFooterContext> {
  service: MailService
  /** "canvas" is the editor's, "test" a member's own copy. */
  mode?: 'preview' | 'canvas' | 'send' | 'test'
  /** What is known of the reader, by merge tag; custom fields may lie in `fields`. */
  contact?: Record<string, unknown>
  unsubscribeUrl?: string
  abuseUrl?: string
  /** Why the reader gets it, where that is not their sign-up. */
  reason?: string
  /** Gives the address that counts clicks, in "send" alone. */
  wrapLink?: (url: string, key: string) => string
}

export interface MailLink {
  url: string
  /** "footer" for the footer's. */
  blockId: string
}

export type MailImage = Pick<PictureBlock, 'src' | 'mediaId' | 'alt'> & {
  blockId: string
  decorative: boolean
}

export interface RenderedMail extends Pick<MailDocument, 'subject' | 'preheader'> {
  html: string
  text: string
  /** Of the HTML. */
  bytes: number
  /** In the order of writing, by which a sent e-mail's links are numbered. */
  links: MailLink[]
  images: MailImage[]
}

/** A context at work: it notes what is written. */
export interface Drawing extends MailRenderContext {
  mode: NonNullable<MailRenderContext['mode']>
  links?: MailLink[]
  images?: MailImage[]
}
