/*
 * Decides which customers a list shows, by filter and by search text, and turns a customer's
 * stored extra values into one line of text.
 */
import type { AdminCustomer } from '../../../../../shared/admin/overview.ts'
import { isRecord, type Stored } from '../../../../../shared/stored.ts'

export const CUSTOMER_FILTERS = ['all', 'attention', 'suspended'] as const

export type CustomerFilter = (typeof CUSTOMER_FILTERS)[number]

export const matchesCustomerFilter = (
  { attention, suspended }: AdminCustomer,
  filter: CustomerFilter,
): boolean => filter === 'all' || (filter === 'suspended' ? suspended : attention.length > 0)

/**
 * A blank search trims to an empty string, which every text includes, so it matches every
 * customer.
 */
export function matchesSearch({ name, id, ownerEmail = '' }: AdminCustomer, search: string): boolean {
  const query = search.trim().toLowerCase()
  return [name, id, ownerEmail].some((text) => text.toLowerCase().includes(query))
}

/**
 * Nesting is written out one level deep: `{ a: { b: 1, c: 2 } }` gives `a: b 1, c 2`.
 */
export const customerExtraText = (extra: Stored): string =>
  Object.entries(extra)
    .map(([name, value]) => `${name}: ${isRecord(value) ? entriesText(value) : value}`)
    .join(' · ')

const entriesText = (value: Stored) =>
  Object.entries(value)
    .map((entry) => entry.join(' '))
    .join(', ')
