export const queue = {
  'queue.automation': 'Auto-reply: {name}',
  'queue.duplicate': 'Duplicate',
  'queue.earlier': 'Earlier',
  'queue.emptyTab': 'Nothing here',
  'queue.emptyText': 'Posts show up here with their status per channel.',
  'queue.missing.account':
    'An account of this post is no longer connected, so the post will not go out there. Connect it again under Channels, or open the post and leave it out.',
  'queue.missing.automation':
    'The auto-reply of this post has been deleted. Open the post and choose another.',
  'queue.missing.both':
    'A picture or video of this post, and its auto-reply, have been deleted. Open the post and choose others.',
  'queue.missing.media':
    'A picture or video of this post has been deleted. Open the post and choose another.',
  'queue.missing.paused':
    'The auto-reply of this post is paused, so nobody who comments gets an answer. Switch it on under Auto-replies.',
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
