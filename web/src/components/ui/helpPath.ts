/*
 * Turns the name of a help topic into its path, below the part of the product it belongs to if it
 * has one.
 */
import type { ProductPart } from '../layout/navItems.ts'

const HELP_TOPIC_PARTS: Record<string, ProductPart> = {
  composer: 'brindlesocial',
  'client-review': 'brindlesocial',
  'design-editor': 'brindlesocial',
  queue: 'brindlesocial',
  inbox: 'brindlechat',
  automation: 'brindlechat',
  'email-campaigns': 'brindlemail',
  'signup-forms': 'brindlemail',
  'landing-pages': 'brindlemail',
  'email-automations': 'brindlemail',
  'email-domain': 'brindlemail',
  'import-contacts': 'brindlemail',
}

const ALIASES: Record<string, string> = { ideas: 'manager' }

export function helpPath(name: string): string {
  // The alias is resolved first, so `ideas` becomes `manager`; that has no product part, which
  // gives `/help/manager`.
  const topic = ALIASES[name] ?? name
  const part = HELP_TOPIC_PARTS[topic]
  return part ? `/help/${part}/${topic}` : `/help/${topic}`
}
