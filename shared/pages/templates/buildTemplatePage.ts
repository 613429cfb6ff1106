import type { BrandKit } from '../../brand/kit.ts'
import { normalizePage, type PageDocument } from '../document/normalizePage.ts'
import type { PageKind } from '../document/pageDocument.ts'
import type { PageStyle } from '../document/pageTheme.ts'

export const TEMPLATE_IDS = [
  'bio-minimal',
  'bio-photo',
  'class-signup',
  'lead-magnet',
  'product-launch',
  'coach-booking',
  'studio-intro',
  'cafe-menu',
  'newsletter',
  'waitlist',
] as const
export type TemplateId = (typeof TEMPLATE_IDS)[number]

export interface PageTemplate {
  id: TemplateId
  kind: PageKind
  name: string
  style: PageStyle
}

/** In the order in which they are offered. */
export const pageTemplates: readonly PageTemplate[] = [
  { id: 'bio-minimal', kind: 'bio', name: 'Link in bio', style: 'minimal' },
  { id: 'class-signup', kind: 'landing', name: 'Class or event signup', style: 'studio' },
]

export interface BuiltPage {
  kind: PageKind
  name: string
  slug: string
  content: PageDocument
}

interface TemplateOptions {
  kit?: BrandKit | null
  useBrand?: boolean
  lang?: unknown
}

/** The page that a template gives; undefined for what is no template. */
export function buildTemplatePage(id: unknown, { lang }: TemplateOptions = {}): BuiltPage | undefined {
  const template = pageTemplates.find((one) => one.id === id)
  return (
    template && {
      kind: template.kind,
      name: template.name,
      slug: template.kind === 'bio' ? '' : 'class',
      content: normalizePage({ lang }),
    }
  )
}
