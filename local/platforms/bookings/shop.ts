import { BOOKING_PROVIDERS, type BookingProvider } from '../../../shared/apps/bookings.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { parseId } from '../../../shared/stored.ts'
import { bookingErrorText } from '../../backend/apps/bookings/bookingErrorText.ts'
import { disconnectSource } from '../../backend/apps/bookings/bookingSources.ts'
import { receiveBooking } from '../../backend/apps/bookings/receiveBooking.ts'
import { receiveSale } from '../../backend/apps/bookings/receiveSale.ts'
import { newId } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'
import { findBookingAccount } from './bookingAccounts.ts'
import { type Class, listClasses, PRODUCTS } from './offers.ts'

export interface Shop {
  services: Services
  workspace: string
  language: MainLanguage
  zone: string
  classes: Class[]
  systems: BookingProvider[]
  hasStripe: boolean
}

export function loadShop(services: Services, workspace: string): Shop {
  const { records, secrets, clock } = services
  const language = mainLanguageOf(records, workspace)
  const zone = timeZoneOf(services.records, workspace)
  const isConnected = (name: string) => secrets.read(workspace, name) !== undefined
  return {
    services,
    workspace,
    language,
    zone,
    classes: listClasses(language, zone, clock.now()),
    systems: BOOKING_PROVIDERS.filter(isConnected),
    hasStripe: isConnected('stripe'),
  }
}

interface Order {
  title: string
  at: Date
  /** Only bookings have a `system` and a `startsAt`. Purchases have neither. */
  system?: BookingProvider
  startsAt?: Date
}

const ordersPath = (workspace: string) => collectionPath(workspace, 'localOrders')

export const listOrders = ({ services, workspace }: Shop) =>
  services.records.list<Order>(ordersPath(workspace)).sort((a, b) => b.at.getTime() - a.at.getTime())

export interface Customer {
  name: string
  email: string
}

export function placeOrder(shop: Shop, { name, email }: Customer, form: URLSearchParams): void {
  const { services, workspace, language } = shop
  const { records, clock } = services
  const id = newId()
  const linkCode = form.get('link') || undefined
  const saveOrder = (order: Omit<Order, 'at'>) =>
    records.set(`${ordersPath(workspace)}/${id}`, { ...order, at: new Date(clock.now()) })

  const system = shop.systems.find((name) => form.has(name))
  const chosenClass = system && shop.classes[Number(form.get(system))]
  if (chosenClass) {
    const { title, startsAt } = chosenClass
    saveOrder({ title, startsAt, system })
    reportBooking(shop, system, () =>
      receiveBooking(services, workspace, system, {
        id,
        email,
        name,
        className: title,
        startsAt,
        // Of the booking systems, only Calendly reports which link a customer came through.
        linkCode: system === 'calendly' ? linkCode : undefined,
      }),
    )
  }
  const product = PRODUCTS[language][Number(form.get('stripe') ?? -1)]
  if (shop.hasStripe && product) {
    saveOrder({ title: product.title })
    receiveSale(services, workspace, { id, email, linkCode, ...product })
  }
}

export function cancelBooking(shop: Shop, form: URLSearchParams): void {
  const { services, workspace } = shop
  const id = parseId(form.get('cancel'))
  const path = `${ordersPath(workspace)}/${id}`
  const system = id && services.records.get<Order>(path)?.system
  if (!system) return
  services.records.remove(path)
  if (!shop.systems.includes(system)) return
  reportBooking(shop, system, () => receiveBooking(services, workspace, system, { id, status: 'cancelled' }))
}

function reportBooking({ services, workspace }: Shop, system: BookingProvider, send: () => void): void {
  const credentials = services.secrets.read(workspace, system)
  const account = system === 'webhook' ? undefined : findBookingAccount(system, credentials)
  if (account?.expiresOnBooking) {
    disconnectSource(services, workspace, system, bookingErrorText(services.records, workspace, 'keyEnded'))
  } else send()
}
