interface Named {
  readonly name?: string | null
  readonly first_name?: string | null
  readonly last_name?: string | null
}

/** The name to show of a contact, a company or a user. */
export const getEntityName = (record: Named | null | undefined): string =>
  [record?.name, record?.first_name, record?.last_name]
    .filter((part) => !!part)
    .map((part) => String(part).trim())
    .join(' ')
