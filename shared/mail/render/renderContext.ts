import type { MailDocument, PictureBlock } from '../document/mailDocument.ts'

export interface MailUrls {
  /** The URL of the product's website, without a slash at its end. */
  site: string
  /** The host of the links that count clicks. */
  linkHost: string
}

export interface MailFooterContext {
  sender: { companyName?: string; postalAddress?: string }
  footer: { website?: string; social?: { net: string; href: string }[]; poweredBy?: boolean }
}

export interface MailRenderContext extends Partial<MailFooterContext> {
  urls: MailUrls
  /** "canvas" is the editor, "test" a copy that a member sends to themselves. */
  mode?: 'preview' | 'canvas' | 'send' | 'test'
  /** The reader's values by merge tag, such as `first_name`. Custom fields may also be in `contact.fields`. */
  contact?: Record<string, unknown>
  unsubscribeUrl?: string
  abuseUrl?: string
  /** The reason that the footer gives for the e-mail. By default, that the reader signed up. */
  reason?: string
  /**
   * Returns the URL that replaces a link's own, such as one that counts clicks. `key` is the link's id in the click
   * counts. Only called in the mode "send".
   */
  wrapLink?: (url: string, key: string) => string
}

export interface MailLink {
  url: string
  /** "footer" for links in the footer. */
  blockId: string
}

export type MailImage = Pick<PictureBlock, 'src' | 'mediaId' | 'alt'> & {
  blockId: string
  decorative: boolean
}

export interface RenderedMail extends Pick<MailDocument, 'subject' | 'preheader'> {
  html: string
  text: string
  /** The size of the HTML. */
  bytes: number
  /** A link's position in this list is part of its id in the click counts. */
  links: MailLink[]
  images: MailImage[]
}

export interface RenderState extends MailRenderContext {
  mode: NonNullable<MailRenderContext['mode']>
  links?: MailLink[]
  images?: MailImage[]
}
