import type { Region } from '@flight/services/booking/records'
import { getCity, getCounty, getProvince } from '@flight/services/booking/services'
import type { Answer } from '@flight/services/common/services'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { computed, shallowRef } from 'vue'

export const LEVELS = ['province', 'city', 'county'] as const

const LISTS = [getProvince, getCity, getCounty] as ((
  id?: Region['id'],
) => Promise<Answer<{ data: Region[] }>>)[]

/** The way from a province over its city to a county. A level changes only with its list, the newest tap's. */
export function useRegions(onSuccess: (province: string, city: string, county: string) => void) {
  const requests = useNewest()
  /** What was chosen on the levels above the one that shows. */
  const path = shallowRef<Region[]>([])
  const regions = shallowRef<Region[]>([])
  /** The choice whose list did not come. */
  const failedPath = shallowRef<Region[]>()
  let provinces: Region[] = []

  async function show(chosen: Region[]) {
    const isNewest = requests.begin()
    failedPath.value = undefined
    const answer = await LISTS[chosen.length]!(chosen.at(-1)?.id).catch(() => undefined)
    if (!isNewest()) return
    if (!Array.isArray(answer?.data)) return void (failedPath.value = chosen)
    path.value = chosen
    regions.value = recordsOf(answer.data).filter(({ status }) => status === 'ENABLED')
    if (!chosen.length) provinces = regions.value
  }

  function setItem(region: Region) {
    const [province, city] = path.value
    if (!province || !city) return show([...path.value, region])
    onSuccess(province.name, city.name, region.name)
    // Until the provinces have come again, the counties must not stand in their place.
    path.value = []
    regions.value = provinces
    return show([])
  }

  void show([])

  return {
    regions,
    names: computed(() => path.value.map(({ name }) => name)),
    hasFailed: computed(() => Boolean(failedPath.value)),
    retry: () => show(failedPath.value ?? []),
    setItem,
    returnTo: (level: number) => level < path.value.length && show(path.value.slice(0, level)),
  }
}
