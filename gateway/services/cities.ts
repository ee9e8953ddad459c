import type { Routes } from '../service'

export const routes: Routes = {}
