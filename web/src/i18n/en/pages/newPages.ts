export const newPages = {
  'newPages.suspended':
    'This workspace is suspended. Until it opens again, visitors see that your pages are no longer available.',
} as const
