/** Every stored field of the state begins its key with this. */
export const PREFIX_NAME = 'zyvra_store_'
