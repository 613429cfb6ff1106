/*
 * Merges the admin dashboard's English texts into one flat table, from a shared table outside the
 * web folder and four local ones.
 */
import { ITEM_TEXTS_EN } from '../../../../../shared/admin/texts/en.ts'
import { actions } from './dash/actions.ts'
import { customers } from './dash/customers.ts'
import { health } from './dash/health.ts'
import { screen } from './dash/screen.ts'

/**
 * Spread order decides duplicates: a later table silently replaces the same key from an earlier
 * one. A local text therefore wins over a shared one, and health wins over the other four.
 */
export const ADMIN_DASH_MESSAGES_EN = { ...ITEM_TEXTS_EN, ...screen, ...actions, ...customers, ...health }
