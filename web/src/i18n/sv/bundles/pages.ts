export * from '../pages/newPages.ts'
export * from '../pages/pages.ts'
export * from '../pages/templates.ts'
