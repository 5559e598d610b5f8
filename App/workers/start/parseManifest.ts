import type {AppManifest} from 'App/api/records/app';
import {isRecord, toRecord, withoutNulls} from 'App/helpers/server/coerce';
import {omitBy} from 'es-toolkit/object/omitBy';

const isText = (value: unknown) => typeof value === 'string';

/** Type checks for fields that are used at startup. */
const CHECKS: Partial<Record<string, (value: unknown) => boolean>> = {
  forceUpdateTitle: isText,
  forceUpdateDescription: isText,
  forceUpdateLinkText: isText,
  forceUpdateLink: isText,
  splashType: isText,
  onboardings: isRecord,
  onboardingsUri: isText,
  systemToast: isRecord,
} satisfies Partial<Record<keyof AppManifest, unknown>>;

/** Removes damaged fields from the manifest, because they could prevent the app from starting. */
export const parseManifest = (answer: unknown): AppManifest =>
  omitBy(
    toRecord(withoutNulls(answer)),
    (value, field) => CHECKS[String(field)]?.(value) === false,
  );
