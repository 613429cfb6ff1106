/** Names that are the same in every language. */

export const toolNames = {
  'import.platform.beehiiv': 'beehiiv',
  'import.platform.brevo': 'Brevo',
  'import.platform.kit': 'Kit',
  'import.platform.klaviyo': 'Klaviyo',
  'import.platform.mailchimp': 'Mailchimp',
  'import.platform.mailerlite': 'MailerLite',
  'import.platform.shopify': 'Shopify',
  'import.platform.squarespace': 'Squarespace',
  'import.platform.substack': 'Substack',
}

/**
 * The keys are whole message keys with the 'pages.net.' prefix, so 'tiktok' is found under
 * 'pages.net.tiktok' and reads 'TikTok'. The capitals follow the network's own spelling and can't
 * be derived from the lowercase key.
 */
export const networkNames = {
  'pages.net.instagram': 'Instagram',
  'pages.net.tiktok': 'TikTok',
  'pages.net.youtube': 'YouTube',
  'pages.net.facebook': 'Facebook',
  'pages.net.x': 'X',
  'pages.net.threads': 'Threads',
  'pages.net.linkedin': 'LinkedIn',
  'pages.net.pinterest': 'Pinterest',
}
