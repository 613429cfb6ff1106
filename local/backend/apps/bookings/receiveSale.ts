/*
 * Counts one reported sale for a workspace, and does nothing if Stripe isn't connected there. A
 * live sale goes into the monthly totals and the source statistics, and then to receivePurchase if
 * the buyer is a known contact. A test sale only raises `testSales`. The record kept under the
 * hashed sale id is committed together with the counters, so a sale is never counted without being
 * remembered, or remembered without being counted.
 */
import { normalizeStripeSales } from '../../../../shared/apps/stripeSales.ts'
import { formatMonthKey } from '../../../../shared/monthKey.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { hashText } from '../../../accounts/tokens.ts'
import { incrementRecord, setRecord } from '../../../documents/records.ts'
import type { RecordServices } from '../../../services.ts'
import { receivePurchase } from '../../flows/receivePurchase.ts'
import { type BuyerIdentity, buildSourceStatsWrites, findBuyer } from './findBuyer.ts'
import { stripeIntegrationPath } from './stripeSales.ts'

export interface SaleReport extends BuyerIdentity {
  id: string
  /** In the currency's minor units, such as cents. */
  amount: number
  /** The ISO code in lower case, such as `sek`. */
  currency: string
}

/** Repeated reports of the same sale are ignored. */
export function receiveSale(services: RecordServices, workspace: string, sale: SaleReport): void {
  const { records, clock } = services
  const integration = stripeIntegrationPath(workspace)
  const { connected, livemode } = normalizeStripeSales(records.get(integration))
  const salePath = recordPath(workspace, 'localSales', hashText(sale.id))
  if (!connected || records.get(salePath)) return
  const saleWrite = setRecord(salePath, { at: new Date(clock.now()) })
  if (!livemode) {
    records.commit([saleWrite, incrementRecord(integration, [{ path: ['testSales'], by: 1 }])])
    return
  }
  const month = formatMonthKey(clock.now())
  // With `amount` 4900 and `currency` `sek`, the month's `revenue.sek` grows by 4900. Different
  // currencies are never added up.
  const { amount, currency } = sale
  const buyer = findBuyer(services, workspace, sale)
  records.commit([
    saleWrite,
    incrementRecord(integration, [
      { path: ['sales', month], by: 1 },
      { path: ['revenue', month, currency], by: amount },
    ]),
    ...buildSourceStatsWrites(services, workspace, buyer, [
      { path: ['sales'], by: 1 },
      { path: ['revenue', currency], by: amount },
    ]),
  ])
  // Comes after the commit, so a repeated report has already returned above and can't start this
  // twice.
  if (buyer.contact) receivePurchase(services, workspace, buyer.contact.id, 'sale')
}
