import { renderToStaticMarkup } from 'react-dom/server'
import { LOCALES } from '../../shared/locales.ts'
import { AuthFrame } from './components/layout/AuthFrame.tsx'
import { isLoaded, translate } from './i18n/messages.ts'
import { LocaleContext } from './i18n/useT.ts'

/**
 * The sign-in page without its form, in each language whose texts need no download. The build writes all versions into
 * `index.html`, which shows one of them before the client has started.
 */
export const signInFrames = LOCALES.filter(isLoaded).map((locale) => {
  const t = (key: string) => translate(locale, key)
  const html = renderToStaticMarkup(
    <LocaleContext value={{ locale, setLocale: () => {}, t }}>
      <AuthFrame>{null}</AuthFrame>
    </LocaleContext>,
  )
  return `<template id="first-sight-${locale}">${html}</template>`
})
