/**
 * Words for a table of AI spending by caller and model over a chosen number of days. The help chat
 * is counted by month instead, so its total starts with a lowercase "plus" and reads as a
 * continuation of the main total. Neither total holds a currency sign, so {cost} has to arrive
 * already formatted. Calls on a workspace's own key cost nothing here and have their own count,
 * which keeps them from looking like free calls in the paid figures.
 */
export const aiCost = {
  'admin.aiCost.period': 'Period',
  'admin.aiCost.days': 'Last {n} days',
  'admin.aiCost.total': '{cost} for {calls} calls',
  'admin.aiCost.assistantTotal': 'plus the help chat in {month}: {cost} for {calls} questions',
  'admin.aiCost.truncated': 'Too many calls to count them all. The list is cut short.',
  'admin.aiCost.hint':
    "What we paid for AI, by what asked for it and by model. Calls on a workspace's own key cost nothing and are counted apart. Cached is the share of what went in that was read from the cache.",
  'admin.aiCost.own': "{n} on the workspace's own key",
  'admin.aiCost.col.callSite': 'Asked by',
  'admin.aiCost.col.model': 'Model',
  'admin.aiCost.col.calls': 'Calls',
  'admin.aiCost.col.cost': 'Cost',
  'admin.aiCost.col.perCall': 'Per call',
  'admin.aiCost.col.tokens': 'Tokens in / out',
  'admin.aiCost.col.cached': 'Cached',
  'admin.aiCost.col.assistant': 'Help chat in {month}',
}
