/*
 * Lists and shows users; the caller's own record goes through the list's reply as a list of one.
 */
import { ids, listOf, term } from '../kit/list'
import { includeFields, info, method, replyWith, type Group } from '../kit/method'
import { object } from '../kit/schema'

export const users: Group = {
  list: listOf('users', { filters: { ids, term: term() } }),
  info: info('users'),
  me: method(object(includeFields), (asked, context) => ({
    data: replyWith('users', [context.me], asked, {}, context).data[0],
  })),
}
