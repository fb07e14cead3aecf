/*
 * Names the gender values, checked against the Gender type, and recognises the unknown one.
 */
import type { Gender } from '@/records/types/people'

export const genderTypes = { UNKNOWN: 'unknown', MALE: 'male', FEMALE: 'female' } as const satisfies Record<
  string,
  Gender
>

export const isUnknown = (value: unknown): value is 'unknown' => value === genderTypes.UNKNOWN
