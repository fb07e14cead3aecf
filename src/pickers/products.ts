import type { Product } from '@/records/types/projects'

/** How a row names a product: one without a name goes by its code. */
export const productLook = ({ name, code }: Partial<Pick<Product, 'name' | 'code'>>) => ({
  title: name || code || '',
  subtitle: name ? code : null,
})
