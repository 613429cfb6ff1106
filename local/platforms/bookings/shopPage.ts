/*
 * Renders the body of a simulated shop for one customer: who they are, a form of things to book or
 * buy, and the orders so far. The offers share one form with the choice of a link, so pressing an
 * offer's button posts the chosen link along with it. Each order sits in a form of its own.
 * Nothing is stored here; the sections are built from the shop's classes, systems, orders and
 * records on each call.
 */
import { TZDate } from '@date-fns/tz'
import { format } from 'date-fns'
import type { BookingProvider } from '../../../shared/apps/bookings.ts'
import { campaignSalesKey, pageSalesKey } from '../../../shared/apps/salesStat.ts'
import { type Html, html, joinHtml } from '../../../shared/html.ts'
import { participantName } from '../../../shared/inbox/conversation.ts'
import { campaignTitle } from '../../../shared/mail/campaign.ts'
import { formatMoney } from '../../../shared/money.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { flowOf } from '../../backend/flows/flowRecords.ts'
import { listLinksIn } from '../../backend/flows/shortLinks.ts'
import type { LivePage } from '../../backend/pages/livePage.ts'
import { PRODUCTS } from './offers.ts'
import { type Customer, listOrders, type Shop } from './shop.ts'

const SYSTEM_NAMES: Record<BookingProvider, string> = {
  calendly: 'Calendly',
  acuity: 'Acuity',
  webhook: 'another booking system',
}

export function shopSections(shop: Shop, customer: Customer): Html {
  // The link leads to the same path with an empty query, which drops whatever query the page was
  // opened with.
  const customerHtml = html`<p>You are ${customer.name}, ${customer.email}.
    <a href="?">Be somebody else</a></p>`
  const offers = shop.systems.map((system) => classesHtml(shop, system))
  if (shop.hasStripe) offers.push(productsHtml(shop))
  // Without a booking system or Stripe there is nothing to press, so the choice of a link is left
  // out as well.
  const form =
    offers.length > 0
      ? html`<form method="post">${linkSelectHtml(shop, customer)}${offers}</form>`
      : html`<p>Nothing to book or buy yet. Connect a booking system or Stripe under Settings, Apps.</p>`
  return html`${customerHtml}<article>${form}</article>${ordersHtml(shop)}`
}

function linkSelectHtml({ services, workspace }: Shop, { name }: Customer): Html {
  // Only links with a recorded click are offered. The click time is looked up by the link's code
  // in the conversation that the link was sent to, and a link without one yields an empty list,
  // which flatMap drops.
  const opened = listLinksIn(services.records, workspace).flatMap(
    ({ id, code, flowId, conversationId = '' }) => {
      const contact = services.records.readOrEmpty(
        'conversations',
        recordPath(workspace, 'conversations', conversationId),
      )
      const at = timestampMs(contact.clicks[code])
      const by = participantName(contact)
      const label = `${flowOf(services, workspace, flowId)?.name ?? ''}, sent to ${by}`
      return at ? [{ id, at, by, label }] : []
    },
  )
  // Links with equal labels could not be told apart in the list, so the Map keeps one for each
  // label: the last one read. Then links sent to this customer come first, and within both groups
  // the latest click leads. For Ann, her click at 9:00 stands above Bob's at 10:00.
  const options = [...new Map(opened.map((link) => [link.label, link])).values()]
    .sort((a, b) => Number(b.by === name) - Number(a.by === name) || b.at - a.at)
    .map(({ id, by, label }, index) => {
      // Preselects the top link only if it was sent to this customer. Otherwise the browser falls
      // back to the first option, "nothing".
      const selected = by === name && index === 0 && html` selected`
      return html`<option value="${id}"${selected}>${label}</option>`
    })
  return html`<label>You have come through a link of<select name="link"><option value="">nothing</option>${options}${emailOptions(services, workspace)}${pageOptions(services, workspace)}</select></label>
    <p><small>Calendly and Stripe tell the business of this link. Other systems tell only your email address.</small></p>`
}

/**
 * Campaigns that have not started are left out, since nobody can have come through them. The
 * latest start is listed first.
 */
const emailOptions = ({ records }: Shop['services'], workspace: string): Html[] =>
  records
    .listIn(workspace, 'campaigns', (_, { startedAt }) => startedAt !== undefined)
    .sort((a, b) => timestampMs(b.startedAt) - timestampMs(a.startedAt))
    .map(
      (mail) => html`<option value="${campaignSalesKey(mail.id)}">${campaignTitle(mail)}, an email</option>`,
    )

const pageOptions = ({ records }: Shop['services'], workspace: string): Html[] =>
  records
    .list<LivePage>(collectionPath(workspace, 'livePages'))
    .map(({ id, name }) => html`<option value="${pageSalesKey(id)}">${name}, a page</option>`)

const classesHtml = (shop: Shop, system: BookingProvider): Html =>
  rowHtml(
    `Book with ${SYSTEM_NAMES[system]}`,
    system,
    shop.classes.map(({ title, startsAt }) => `${title}, ${formatTime(shop, startsAt)}`),
  )

const productsHtml = ({ language }: Shop): Html =>
  rowHtml(
    'Buy through a Stripe payment link',
    'stripe',
    PRODUCTS[language].map(
      ({ title, amount, currency }) => `${title}, ${formatMoney(amount, currency, 'en')}`,
    ),
  )

/**
 * A button posts the position of the choice, not its text: the second class at Calendly arrives as
 * calendly=1. Whoever reads the form has to look it up in the same list in the same order.
 */
function rowHtml(title: string, name: string, choices: string[]): Html {
  const buttons = choices.map(
    (choice, index) => html`<button name="${name}" value="${index}">${choice}</button>`,
  )
  return html`<h2>${title}</h2><div class="row">${buttons}</div>`
}

function ordersHtml(shop: Shop): Html | false {
  const orders = listOrders(shop).map(({ id, title, system, startsAt }) => {
    const what = startsAt ? `${title}, ${formatTime(shop, startsAt)}` : title
    const how = system ? `Booked with ${SYSTEM_NAMES[system]}` : 'Bought'
    // An order without a booking system was bought, so it gets no Cancel button.
    const button = system && html`<button name="cancel" value="${id}">Cancel</button>`
    return html`<form method="post"><p>${what}<br><small>${how}</small></p>${button}</form>`
  })
  return (
    orders.length > 0 && html`<article><h2>Booked and bought</h2>${joinHtml(orders, html`<hr>`)}</article>`
  )
}

/**
 * Shows the time on the clock of the shop's zone, whatever zone the machine is in: 16:00 UTC in
 * summer reads 18:00 for a shop in Berlin.
 */
const formatTime = ({ zone }: Shop, at: Date): string =>
  format(new TZDate(at.getTime(), zone), 'EEE d MMM HH:mm')
