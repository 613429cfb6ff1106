/**
 * Holds the English texts of the post calendar, with its week and month views and its empty state.
 * `{n}` is the number of drafts without a time, so 2 gives "Unscheduled drafts (2)".
 */
export const calendar = {
  'calendar.connect': 'Connect channels',
  'calendar.dayEmpty': 'Nothing planned',
  'calendar.drafts': 'Unscheduled drafts ({n})',
  'calendar.emptyText':
    'Connect a channel and create your first post. Drag a scheduled post to another day to move it.',
  'calendar.emptyTitle': 'No posts yet',
  'calendar.month': 'Month',
  'calendar.next': 'Next',
  'calendar.prev': 'Previous',
  'calendar.title': 'Calendar',
  'calendar.to': 'to',
  'calendar.today': 'Today',
  'calendar.week': 'Week',
}
