import type { Gender } from '@/records/types/people'

export const genderTypes = { UNKNOWN: 'unknown', MALE: 'male', FEMALE: 'female' } as const satisfies Record<
  string,
  Gender
>

export const isMale = (value: unknown): value is 'male' => value === genderTypes.MALE
export const isFemale = (value: unknown): value is 'female' => value === genderTypes.FEMALE
export const isUnknown = (value: unknown): value is 'unknown' => value === genderTypes.UNKNOWN
