/*
 * Merges the Swedish admin dashboard texts, shared item texts included, into one flat object.
 */
import { ITEM_TEXTS_SV } from '../../../../../shared/admin/texts/sv.ts'
import { actions } from './dash/actions.ts'
import { customers } from './dash/customers.ts'
import { health } from './dash/health.ts'
import { screen } from './dash/screen.ts'

/**
 * Later spreads win when a key occurs twice, so the four local modules override the shared item
 * texts, and health overrides the rest. The order matters if keys ever overlap.
 */
export const ADMIN_DASH_MESSAGES_SV = { ...ITEM_TEXTS_SV, ...screen, ...actions, ...customers, ...health }
