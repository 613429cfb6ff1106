export type BrandOperations = {}
