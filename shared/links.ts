const STRIPE_PAYMENT_LINK_HOSTS = ['buy.stripe.com']

export const isWebLink = (url: string) => /^https?:\/\//i.test(url)

/** For people to read, such as "salon.com/prices". */
export const shortenUrl = (url: string) => url.replace(/^https?:\/\//i, '').replace(/\/$/, '')

interface LinkTags {
  medium?: string
  campaign?: string
  content?: string
}

interface LinkDecoration extends LinkTags {
  /** False if the workspace has switched the UTM parameters off. */
  utm?: boolean
  /**
   * Stripe returns this reference with a purchase, so that the sale is credited to the auto-reply, e-mail or page with
   * the link.
   */
  ref?: string
}

export function isStripePaymentLink(url: string): boolean {
  const host = /^https?:\/\/([^/?#:]*)/i.exec(url)?.[1]
  return host !== undefined && STRIPE_PAYMENT_LINK_HOSTS.includes(host.toLowerCase())
}

export function addUtm(url: string | null | undefined, tags: LinkTags = {}): string {
  const { medium = 'dm', campaign = '', content = '' } = tags
  return addParameters(url ?? '', {
    utm_source: 'brindlemark',
    utm_medium: medium,
    utm_campaign: campaign,
    utm_content: content,
  })
}

export function decorateLink(url: string | null | undefined, options: LinkDecoration = {}): string {
  const { utm = true, ref = '', ...tags } = options
  const tagged = utm ? addUtm(url, tags) : (url ?? '')
  return isStripePaymentLink(tagged) ? addParameters(tagged, { client_reference_id: ref }) : tagged
}

/**
 * Adds query parameters before the #fragment, except empty ones and those that the link already has. Halves of emoji
 * are removed, because `encodeURIComponent` throws for them.
 */
function addParameters(link: string, parameters: Record<string, string>): string {
  if (!isWebLink(link)) return link
  const [, base = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(link) ?? []
  const added = Object.entries(parameters)
    .filter(([name, value]) => value && !new RegExp(`[?&]${name}=`, 'i').test(base))
    .map(([name, value]) => `${name}=${encodeURIComponent(value.replace(/\p{Surrogate}/gu, ''))}`)
  if (added.length === 0) return link
  const separator = !base.includes('?') ? '?' : /[?&]$/.test(base) ? '' : '&'
  return base + separator + added.join('&') + fragment
}

/** Adds "https://" to a typed URL that lacks it, such as "salon.com/prices". */
export function addMissingProtocol(typed: string): string {
  const url = typed.trim()
  const lacksProtocol = /^[^\s/:?#@]+\.[^\s/:?#@]{2,}(?::\d+)?(?:[/?#]\S*)?$/.test(url)
  return lacksProtocol ? `https://${url}` : url
}
