/*
 * Keeps the edit token in local storage under one key, where it outlives the page; an empty stored
 * value reads as undefined, like a missing one.
 */
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { StorageKeyTokenEditProfile } from '@/stores/storage/customerKeys'

export const readEditToken = () => useLocalStorageManager().getItem(StorageKeyTokenEditProfile) || undefined
export const storeEditToken = (token: string) => useLocalStorageManager().setItem(StorageKeyTokenEditProfile, token)
export const removeEditToken = () => useLocalStorageManager().removeItem(StorageKeyTokenEditProfile)
