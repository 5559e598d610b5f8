import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import type {CaptchaType} from 'App/api/records/user';
import {omit} from 'es-toolkit/object/omit';
import {isRecord, toRecord, toText} from './coerce';

type Message = string | string[];

/** Error messages by field. Fields of a nested form are grouped under the form's name. */
export type FieldErrors = Record<string, Message | Record<string, string>>;

/**
 * The website's services return the list of invalid fields itself, other services wrap it in
 * `fields`.
 */
const getRefusedFields = (data: unknown) => (Array.isArray(data) ? data : toRecord(data).fields);

/**
 * Converts the server's list of invalid fields ("inn", "legalEntity[inn]") into messages by field.
 */
export const parseErrors = (list: unknown): FieldErrors => {
  const errors: FieldErrors = {};
  if (!Array.isArray(list)) {
    return errors;
  }
  for (const entry of list) {
    if (typeof entry?.field !== 'string') {
      continue;
    }
    // The refund service sends `messages` instead of `message`.
    const {field, message = entry.messages} = entry;
    if (!field.includes('[')) {
      errors[field] = message;
      continue;
    }
    const [parent = '', child = ''] = field.split(/[[\]]+/);
    const siblings = errors[parent];
    errors[parent] = {
      ...(isRecord(siblings) && siblings),
      [child]: Array.isArray(message) ? message[0] : message,
    };
  }
  return errors;
};

/** Error messages by full field name, for example "legalEntity.inn". */
export type FlatErrors = Record<string, Message>;

/** `{legalEntity: {inn: …}}` → `{'legalEntity.inn': …}` */
export const flattenErrors = (errors: FieldErrors): FlatErrors =>
  Object.fromEntries(
    Object.entries(errors).flatMap(([name, error]): [string, Message][] =>
      isRecord(error)
        ? Object.entries(error).map(([inner, message]) => [`${name}.${inner}`, message])
        : [[name, error]],
    ),
  );

export const filterErrors = (errors: FlatErrors, isKept: (name: string) => boolean): FlatErrors =>
  Object.fromEntries(Object.entries(errors).filter(([name]) => isKept(name)));

/**
 * Returns the errors of fields. Omits `error`, which is the app's own message for a failed request,
 * such as a lost connection.
 */
export const getFieldErrors = <Errors extends FieldErrors>(errors: Errors) =>
  omit(errors, ['error']);

/** Formats the field names of `FlatErrors` for analytics: "inn,legalEntity[inn]". */
export const formatFieldNames = (names: string[]) =>
  names.map(name => name.replace(/\.(.+)/, '[$1]')).join(',');

/**
 * Names of the invalid fields, for analytics. A field with a list of messages appears once for each
 * message: "email[0],email[1]".
 */
export const parseErrorsToString = (errors?: FieldErrors | string | null): string => {
  if (typeof errors === 'string') {
    return errors;
  }
  return Object.entries(errors ?? {})
    .flatMap(([name, message]) => {
      if (typeof message === 'string') {
        return name;
      }
      return Object.keys(message ?? {}).map(child => `${name}[${child}]`);
    })
    .join(',');
};

/**
 * Whether the server has rejected the request. After any other failure, the request may still have
 * succeeded.
 */
export const isClientError = ({status = 0}: ApiResponse) => status >= 400 && status < 500;

/** Whether the request may have succeeded although no successful response arrived. */
export const isOutcomeUnknown = (response: ApiResponse) => !response.ok && !isClientError(response);

export const getErrorMessage = (error: unknown): string => toText(toRecord(error).message);

/** If a field has several errors, only the first one is shown. */
export const toMessage = (error: unknown): string =>
  toText(Array.isArray(error) ? error[0] : error);

const SLOW = 'Медленный интернет. Попробуйте ещё раз';
const FAILURES: Partial<Record<Problem, string>> = {
  NETWORK_ERROR: 'Нет связи с магазином. Проверьте подключение и попробуйте ещё раз',
  CONNECTION_ERROR: SLOW,
  TIMEOUT_ERROR: SLOW,
};
const TOO_OFTEN = 'Слишком много попыток. Попробуйте позже';
const UNKNOWN = 'Что-то пошло не так. Попробуйте ещё раз';

/**
 * Captchas by the field in which the server expects the solution. If it accepts both, the first one
 * opens, because some networks can't reach Google.
 */
const CAPTCHA_FIELDS = {yandexCaptchaResponse: 'yandex', g_recaptcha_response: 'google'} as const;

export const getRequiredCaptcha = ({
  status,
  data,
}: Partial<ApiResponse>): CaptchaType | undefined => {
  if (status !== 422) {
    return undefined;
  }
  const errors = parseErrors(getRefusedFields(data));
  const [, captcha] = Object.entries(CAPTCHA_FIELDS).find(([field]) => field in errors) ?? [];
  return captcha;
};

/**
 * Explains why a form was rejected, with messages by field. If no field is invalid, `error`
 * explains why the request failed.
 */
export const getFormErrors = (
  response: Partial<ApiResponse> = {},
  unknown: string = UNKNOWN,
): FieldErrors => {
  const {status, problem, data} = response;
  const errors = omit(parseErrors(getRefusedFields(data)), Object.keys(CAPTCHA_FIELDS));
  if (Object.values(errors).some(Boolean) || getRequiredCaptcha(response)) {
    return errors;
  }
  return {error: status === 429 ? TOO_OFTEN : ((problem && FAILURES[problem]) ?? unknown)};
};
