/**
 * Holds the English texts of the media library, from uploading and choosing files to the warnings
 * before one is deleted. Those warnings keep different effects apart: a post loses the attachment
 * or waits for another file, a live landing page shows the file until it is published again, but a
 * deleted logo leaves live pages at once. Singular keys follow two patterns here:
 * `media.deleteWaiting1` for one waiting post, and `media.useSelected.one` for one selected file.
 */
export const media = {
  'media.altText': 'Alt text',
  'media.deleteConfirm': 'Delete this file? Posts that use it will lose the attachment.',
  'media.onPages':
    'Live landing pages show it ({pages}). Visitors see it there until you publish them without it.',
  'media.deleteWaiting':
    'Delete this file? {n} posts still need it, and will not go out until you choose another for them.',
  'media.deleteWaiting1':
    'Delete this file? {n} post still needs it, and will not go out until you choose another for it.',
  'media.drop': 'Drop images or videos here, or click to choose',
  'media.dropShort': 'Upload',
  'media.emptyLibrary': 'The library is empty. Upload something above.',
  'media.emptyText': 'Upload images or videos. Images get crop variants for every platform automatically.',
  'media.emptyTitle': 'No media yet',
  'media.failed': 'Failed',
  'media.isLogo': 'It is your logo, so your brand kit will have none. Emails that already show it keep it.',
  'media.kind.image': 'Picture',
  'media.kind.video': 'Video',
  'media.logoOnPages': 'As your logo it disappears from live landing pages at once ({pages}).',
  'media.name': 'Name',
  'media.pickTitle': 'Choose media',
  'media.subtitle': 'Images and videos available for posts.',
  'media.title': 'Media',
  'media.uploaded': 'It is in your library now. To use it, choose it there.',
  'media.uploading': 'Uploading',
  'media.useSelected': 'Use {n} selected',
  'media.useSelected.one': 'Use {n} selected',
  'media.variants': 'Variants',
}
