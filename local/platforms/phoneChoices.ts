/*
 * Works out what a person can tap in a chat instead of typing, and renders it as one form. The
 * choices come from the account's record, and whether the person has written decides which of them
 * count.
 */
import { type Html, html } from '../../shared/html.ts'
import { normalizeWebUrl } from '../http.ts'
import { readAccountRecord } from './accountRecord.ts'
import type { Phone } from './phone.ts'

interface Choice {
  title: string
  url?: string
  payload?: string
}

export function listChatChoices({ services, channel, conversationPath }: Phone): Choice[] {
  const { iceBreakers = [], menu = [] } = readAccountRecord(services, channel).chatMenu ?? {}
  const starters = iceBreakers.map(({ question, payload }) => ({ title: question, payload }))
  // A conversation without a record counts as not yet written in, so the starters still stand
  // before the menu.
  const hasWritten = services.records.get(conversationPath)?.lastInboundAt !== undefined
  return hasWritten ? menu : [...starters, ...menu]
}

export function choicesHtml(phone: Phone): Html {
  const choices = listChatChoices(phone).map(({ title, url = '', payload }) => {
    // A payload wins over a url. The button sends the title, not the payload.
    if (payload) return html`<button name="choose" value="${title}">${title}</button>`
    const address = normalizeWebUrl(url)
    return address && linkHtml(address, title)
  })
  return html`<form method="post" class="row" id="choices" data-live>${choices}</form>`
}

export const linkHtml = (address: string, title: string): Html =>
  html`<a href="${address}" target="_blank" rel="noreferrer">${title}</a>`
