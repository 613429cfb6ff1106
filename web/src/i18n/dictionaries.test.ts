import { expect, test } from 'vitest'
import { dictionaryOf } from './addTexts.ts'

const modules = import.meta.glob<object>('./{en,sv,de,fr,es,pt}/**/*.ts', { eager: true })

const placeholders = (text = '') => String((text.match(/\{\w+\}/g) ?? []).sort())

test('every text says something, with the placeholders of the English one', () => {
  const wrong = Object.entries(modules).flatMap(([path, namespaces]) => {
    const english = dictionaryOf(modules[path.replace(/^\.\/\w+/, './en')] ?? {})
    return Object.entries(dictionaryOf(namespaces)).filter(
      ([key, text]) => !text || placeholders(text) !== placeholders(english[key]),
    )
  })
  expect(wrong).toEqual([])
})
