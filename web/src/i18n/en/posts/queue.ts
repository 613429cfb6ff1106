/**
 * Holds the English texts for the list of posts, its tabs and the state of each post per channel.
 * The `queue.note.*` texts tell apart three kinds of delay: held needs the person to schedule the
 * post again, while uploading and waiting go on by themselves. `queue.target.*` has a short label
 * for each of the three. Notes for X and TikTok have keys of their own, since the reason for the
 * delay or its wording differs by platform. The 3 days before a waiting post asks for Retry are
 * written into the text.
 */
export const queue = {
  'queue.automation': 'Auto-reply: {name}',
  'queue.duplicate': 'Duplicate',
  'queue.earlier': 'Earlier',
  'queue.emptyTab': 'Nothing here',
  'queue.emptyText': 'Posts show up here with their status per channel.',
  'queue.note.held':
    'The video upload is paused because the post is not scheduled. When you schedule the post again, the upload continues where it stopped.',
  'queue.note.heldX':
    'The video upload to X is paused because the post is not scheduled. When you schedule the post again, the upload continues where it stopped.',
  'queue.note.uploading':
    'The video is still uploading to YouTube. It carries on by itself, so leave the post as it is.',
  'queue.note.uploadingTiktok':
    'The video is still on its way to TikTok. It carries on by itself, so leave the post as it is.',
  'queue.note.uploadingX':
    'The video is still going up to X. It carries on by itself, so leave the post as it is.',
  'queue.note.waiting':
    'The video waits for room in the daily YouTube upload limit. It goes out by itself after midnight Pacific time. If it has not gone out after 3 days, the post stops and asks you to press Retry.',
  'queue.note.waitingX':
    'X asked Brindlemark to wait before posting more from this account. The post goes out by itself when X allows it. If it has not gone out after 3 days, the post stops and asks you to press Retry.',
  'queue.open': 'Open',
  'queue.retry': 'Retry',
  'queue.subtitle': 'Scheduled, published and failed posts.',
  'queue.tab.drafts': 'Drafts',
  'queue.tab.evergreen': 'Evergreen',
  'queue.tab.failed': 'Failed',
  'queue.tab.published': 'Published',
  'queue.tab.scheduled': 'Scheduled',
  'queue.target.held': 'paused',
  'queue.target.uploading': 'uploading',
  'queue.target.waiting': 'waiting',
  'queue.title': 'Posts',
  'queue.unscheduled': 'Not scheduled',
}
