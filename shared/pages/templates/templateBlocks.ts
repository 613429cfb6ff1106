/*
 * Types and helpers for writing blocks in short form, before `normalizePage` completes them.
 */
import type { BlockType, PageBlock, SocialNetwork } from '../document/pageDocument.ts'

type RowOf<Row> = Partial<Omit<Row, 'id'>>

type FieldsOf<Block> = {
  /**
   * Rows of a list and nested objects may be partial too, so a template can give a button only its
   * label.
   */
  [Name in Exclude<keyof Block, 'id' | 'type'>]?: Block[Name] extends (infer Row)[]
    ? RowOf<Row>[]
    : Block[Name] extends object
      ? Partial<Block[Name]>
      : Block[Name]
}

/** `normalizePage` adds the ids and the missing fields. */
export type TemplateBlock = {
  [Type in BlockType]: { type: Type } & FieldsOf<PageBlock<Type>>
}[BlockType]

/**
 * Features the first link only. The empty `href` is for the member to fill in.
 */
export const linksBlock = (...labels: string[]): TemplateBlock => ({
  type: 'links',
  items: labels.map((label, index) => ({ label, href: '', featured: index === 0 })),
})

export const socialBlock = (...networks: SocialNetwork[]): TemplateBlock => ({
  type: 'social',
  items: networks.map((network) => ({ network, href: '' })),
})

/**
 * Every question gets the same answer text, `a`.
 */
export const faqBlock = (heading: string, a: string, ...questions: string[]): TemplateBlock => ({
  type: 'faq',
  heading,
  items: questions.map((q) => ({ q, a })),
})
