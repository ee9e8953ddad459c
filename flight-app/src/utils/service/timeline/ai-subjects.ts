/*
 * Marks subjects as active or inactive and decides whether recommendations are offered. Both
 * mappers return copies, so the subjects passed in keep their state.
 */
import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import type { Subject } from '@flight/services/flight/records'

/**
 * Both limits are inclusive: 15,000 ms with 100 results is enough, 14,999 ms is not.
 */
const LEAST_POLLING_MILLISECONDS = 15_000
const LEAST_RESULTS = 100

/**
 * A subject without the flag becomes inactive; an explicit true or false stays.
 */
export const normalSubjects = (subjects: (Subject & { active?: boolean })[]) =>
  subjects.map((subject) => ({ ...subject, active: subject.active ?? false }))

/** The gateway's subjects, active as they were stored. */
export const adapterSubjects = (subjects: Subject[], stored: { id: string; active: boolean }[]) =>
  subjects.map((subject) => ({
    ...subject,
    active: stored.find(({ id }) => id === subject.id)?.active ?? false,
  }))

/** Recommendations need many results to choose from. */
export const showAIHelperBtn = (
  isDomesticCabinType: number,
  tripType: string,
  pollingMilliseconds: number,
  resultsCount: number,
) =>
  isDomesticCabinType === 0 &&
  tripType !== TripTypeEnum.MultiCity &&
  pollingMilliseconds >= LEAST_POLLING_MILLISECONDS &&
  resultsCount >= LEAST_RESULTS
