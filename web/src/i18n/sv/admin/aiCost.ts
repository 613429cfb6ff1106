/*
 * Swedish texts for the admin view of AI spending, broken down by function and model, with the
 * help chat counted separately by month.
 */
import type { aiCost as aiCostEn } from '../../en/admin/aiCost.ts'

/**
 * Keys start with "admin.aiCost.", not with the name of the object. The truncated text says the
 * totals are too low, since calls beyond the counting limit are left out. Calls made with a
 * workspace's own key cost nothing here and are counted apart.
 */
export const aiCost: Record<keyof typeof aiCostEn, string> = {
  'admin.aiCost.period': 'Period',
  'admin.aiCost.days': 'Senaste {n} dagarna',
  'admin.aiCost.total': '{cost} för {calls} anrop',
  'admin.aiCost.assistantTotal': 'plus hjälpchatten i {month}: {cost} för {calls} frågor',
  'admin.aiCost.truncated': 'Det är fler anrop än vi räknar, så siffrorna är för låga.',
  'admin.aiCost.hint':
    'Vad vi har betalat för AI, per funktion och modell. Anrop med arbetsytans egen nyckel kostar inget och räknas för sig. Cachat är andelen indata som lästes från cachen.',
  'admin.aiCost.own': '{n} med egen nyckel',
  'admin.aiCost.col.callSite': 'Funktion',
  'admin.aiCost.col.model': 'Modell',
  'admin.aiCost.col.calls': 'Anrop',
  'admin.aiCost.col.cost': 'Kostnad',
  'admin.aiCost.col.perCall': 'Per anrop',
  'admin.aiCost.col.tokens': 'Tokens in / ut',
  'admin.aiCost.col.cached': 'Cachat',
  'admin.aiCost.col.assistant': 'Hjälpchatten i {month}',
}
