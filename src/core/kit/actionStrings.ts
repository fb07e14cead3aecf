/**
 * The two builders of action types. Their strings are the words by which slices and flows of all areas know each other's
 * actions, so the odd capitals stay: "Brevano/Domains/Dealphases/DEALPHASES-LIST_REQUEST".
 */
export interface ActionName {
  domain: string
  action: string
}

const capitalise = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase()

/** The types of a request, its success and its failure, in this order. */
export function createRequestActionStrings({ domain, action }: ActionName): [string, string, string] {
  const start = `Brevano/Domains/${domain.split('/').map(capitalise).join('/')}/${action.toUpperCase()}`
  return [`${start}_REQUEST`, `${start}_SUCCESS`, `${start}_FAILURE`]
}

/** The type of a single action, with domain and action as they are written. */
export const createDomainActionString = ({ domain, action }: ActionName): string => `Brevano/${domain}/${action}`
