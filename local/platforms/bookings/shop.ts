import { BOOKING_PROVIDERS, type BookingProvider } from '../../../shared/apps/bookings.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import { idOf } from '../../../shared/stored.ts'
import { closeSource } from '../../backend/apps/bookings/bookingSources.ts'
import { receiveBooking } from '../../backend/apps/bookings/receiveBooking.ts'
import { receiveSale } from '../../backend/apps/bookings/receiveSale.ts'
import { troubleText } from '../../backend/apps/bookings/troubleText.ts'
import { newId } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { zoneIn } from '../../zoneIn.ts'
import { bookingAccountOf } from './bookingAccounts.ts'
import { type Class, classesOf, WARES } from './offers.ts'

/** A business as its customers see it, with what they can book and buy. */
export interface Shop {
  services: Services
  workspace: string
  language: MainLanguage
  zone: string
  classes: Class[]
  /** Connected booking systems. */
  systems: BookingProvider[]
  sells: boolean
}

export function shopOf(services: Services, workspace: string): Shop {
  const { records, secrets, clock } = services
  const language = languageOf(records, workspace)
  const zone = zoneIn(services.records, workspace)
  const isConnected = (name: string) => secrets.read(workspace, name) !== undefined
  return {
    services,
    workspace,
    language,
    zone,
    classes: classesOf(language, zone, clock.now()),
    systems: BOOKING_PROVIDERS.filter(isConnected),
    sells: isConnected('stripe'),
  }
}

/** An order as the booking system or Stripe stores it, without the customer. */
interface Order {
  title: string
  at: Date
  /** Missing for purchases. */
  system?: BookingProvider
  startsAt?: Date
}

const ordersIn = (workspace: string) => collectionIn(workspace, 'localOrders')

export const ordersOf = ({ services, workspace }: Shop) =>
  services.records.list<Order>(ordersIn(workspace)).sort((a, b) => b.at.getTime() - a.at.getTime())

export interface Customer {
  name: string
  email: string
}

/** Books or buys what the customer chose, and reports it to Brindlemark as the booking system or Stripe would. */
export function order(shop: Shop, { name, email }: Customer, form: URLSearchParams): void {
  const { services, workspace, language } = shop
  const { records, clock } = services
  const id = newId()
  const linkCode = form.get('link') || undefined
  const note = (made: Omit<Order, 'at'>) =>
    records.set(`${ordersIn(workspace)}/${id}`, { ...made, at: new Date(clock.now()) })

  const system = shop.systems.find((name) => form.has(name))
  const chosen = system && shop.classes[Number(form.get(system))]
  if (chosen) {
    const { title, startsAt } = chosen
    note({ title, startsAt, system })
    report(shop, system, () =>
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
  const ware = WARES[language][Number(form.get('stripe') ?? -1)]
  if (shop.sells && ware) {
    note({ title: ware.title })
    receiveSale(services, workspace, { id, email, linkCode, ...ware })
  }
}

export function cancel(shop: Shop, form: URLSearchParams): void {
  const { services, workspace } = shop
  const id = idOf(form.get('cancel'))
  const path = `${ordersIn(workspace)}/${id}`
  const system = id && services.records.get<Order>(path)?.system
  if (!system) return
  services.records.remove(path)
  if (!shop.systems.includes(system)) return
  report(shop, system, () => receiveBooking(services, workspace, system, { id, status: 'cancelled' }))
}

/** Reports a booking to Brindlemark. The keys of some sample accounts stop working at this moment. */
function report({ services, workspace }: Shop, system: BookingProvider, send: () => void): void {
  const credentials = services.secrets.read(workspace, system)
  const account = system === 'webhook' ? undefined : bookingAccountOf(system, credentials)
  if (account?.ends) {
    closeSource(services, workspace, system, troubleText(services.records, workspace, 'keyEnded'))
  } else send()
}
