import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { AppError } from '@/kernel/errors/app/AppError'

/** Its message is for the customer; what went wrong is in `reason`. */
export class ApkUpdateError extends AppError {
  readonly reason: unknown

  constructor(reason: unknown, message = getBootstrapTranslations().TOVU_APK_UPDATE_DOWNLOAD_ERROR) {
    super({ message })
    this.reason = reason
  }
}

export class ApkPlayStoreUpdateError extends ApkUpdateError {}

export class ApkUpdateDownloadError extends ApkUpdateError {}

export class ApkUpdateDownloadErrorEnospc extends ApkUpdateError {
  constructor(reason: unknown) {
    super(reason, getBootstrapTranslations().TOVU_APK_UPDATE_DOWNLOAD_ERROR_ENOSPC)
  }
}

export class ApkUpdateInstallError extends ApkUpdateError {
  constructor(reason: unknown) {
    super(reason, getBootstrapTranslations().TOVU_APK_UPDATE_INSTALL_ERROR)
  }
}
