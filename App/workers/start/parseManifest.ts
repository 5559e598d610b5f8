import type {AppManifest} from 'App/api/records/app';
import {isRecord, toRecord, withoutNulls} from 'App/helpers/server/coerce';
import {omitBy} from 'es-toolkit/object/omitBy';

const isText = (value: unknown) => typeof value === 'string';

/** Fields that something on every screen is drawn or loaded from. */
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

/** The app's manifest without what would keep the app from starting: a damaged field costs only itself. */
export const parseManifest = (answer: unknown): AppManifest =>
  omitBy(
    toRecord(withoutNulls(answer)),
    (value, field) => CHECKS[String(field)]?.(value) === false,
  );
