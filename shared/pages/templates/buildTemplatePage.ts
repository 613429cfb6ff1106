/*
 * Turns a template id into a new page by combining three parts: the block layout from
 * `pageTemplates`, the texts in the wanted language and a theme. `normalizePage` then completes
 * the content. An unknown id gives undefined, but an unknown language falls back to English.
 */
import type { BrandKit } from '../../brand/kit.ts'
import { LOCALES, type Locale } from '../../locales.ts'
import { parseOption } from '../../stored.ts'
import { normalizePage, type PageDocument } from '../document/normalizePage.ts'
import type { PageKind } from '../document/pageDocument.ts'
import { themeForStyle, themeFromBrandKit } from '../document/pageTheme.ts'
import { TEMPLATE_COPY_DE } from './copy/de.ts'
import { TEMPLATE_COPY_EN } from './copy/en.ts'
import { TEMPLATE_COPY_ES } from './copy/es.ts'
import { TEMPLATE_COPY_FR } from './copy/fr.ts'
import { TEMPLATE_COPY_PT } from './copy/pt.ts'
import { TEMPLATE_COPY_SV } from './copy/sv.ts'
import type { TemplateCopy } from './copy/templateCopy.ts'
import { type PageTemplate, pageTemplates, type TemplateId } from './pageTemplates.ts'

export const TEMPLATE_IDS: readonly TemplateId[] = pageTemplates.map(({ id }) => id)

/**
 * The `Record` type makes the compiler demand texts for each locale, so a new locale needs its
 * copy here.
 */
export const templateCopy: Record<Locale, TemplateCopy> = {
  en: TEMPLATE_COPY_EN,
  sv: TEMPLATE_COPY_SV,
  de: TEMPLATE_COPY_DE,
  fr: TEMPLATE_COPY_FR,
  es: TEMPLATE_COPY_ES,
  pt: TEMPLATE_COPY_PT,
}

export const templateCopyFor = <Id extends TemplateId>(id: Id, lang?: unknown): TemplateCopy[Id] =>
  templateCopy[parseOption(lang, LOCALES) ?? 'en'][id]

interface BuiltPage {
  kind: PageKind
  name: string
  /**
   * Empty for templates whose copy has no slug, as with the two bio templates.
   */
  slug: string
  content: PageDocument
}

interface TemplateOptions {
  /**
   * Used only together with `useBrand`. If either is missing, the template keeps the theme of its
   * own style.
   */
  kit?: BrandKit | null
  useBrand?: boolean
  lang?: unknown
}

/**
 * Callers with a known id needn't handle undefined. The second overload is for ids from outside,
 * which may match nothing.
 */
export function buildTemplatePage(id: TemplateId, options?: TemplateOptions): BuiltPage
export function buildTemplatePage(id: unknown, options?: TemplateOptions): BuiltPage | undefined
export function buildTemplatePage(id: unknown, options: TemplateOptions = {}): BuiltPage | undefined {
  const template = pageTemplates.find((one) => one.id === id)
  return template && build(template, options)
}

/**
 * `Id` ties the template to its copy, so that `blocks` accepts the texts that `templateCopyFor`
 * returns.
 */
function build<Id extends TemplateId>(
  template: PageTemplate<Id>,
  { kit, useBrand, lang }: TemplateOptions,
): BuiltPage {
  const { id, kind, name, style } = template
  const copy = templateCopyFor(id, lang)
  return {
    kind,
    name,
    slug: 'slug' in copy ? copy.slug : '',
    content: normalizePage({
      lang,
      theme: useBrand && kit ? themeFromBrandKit(kit, style) : themeForStyle(style),
      blocks: template.blocks(copy),
    }),
  }
}
