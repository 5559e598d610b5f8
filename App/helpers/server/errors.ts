import type {ApiResponse, Problem} from 'App/api/ApiResponse';
import type {CaptchaType} from 'App/api/records/user';
import {omit} from 'es-toolkit/object/omit';
import {isRecord, toRecord, toText} from './coerce';

type Message = string | string[];

/** Messages by field; the fields of a nested form stand under its name. */
export type FieldErrors = Record<string, Message | Record<string, string>>;

/** The site's services answer with the list itself, the others hold it under `fields`. */
const getRefusedFields = (data: unknown) => (Array.isArray(data) ? data : toRecord(data).fields);

/** Turns the server's list of refused fields ("inn", "legalEntity[inn]") into messages by field. */
export const parseErrors = (list: unknown): FieldErrors => {
  const errors: FieldErrors = {};
  if (!Array.isArray(list)) {
    return errors;
  }
  for (const entry of list) {
    if (typeof entry?.field !== 'string') {
      continue;
    }
    // The refund service has the other name for it.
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

/** Messages by the field's whole name: "legalEntity.inn" stands under `legalEntity`. */
export type FlatErrors = Record<string, Message>;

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

/** What the server has refused. What the app itself says of a failure, such as a lost connection, is no mistake of the buyer's. */
export const getFieldErrors = <Errors extends FieldErrors>(errors: Errors) =>
  omit(errors, ['error']);

/** Writes the fields of flat errors as servers and reports name them: "inn,legalEntity[inn]". */
export const formatFieldNames = (names: string[]) =>
  names.map(name => name.replace(/\.(.+)/, '[$1]')).join(',');

/** The names of the refused fields, for analytics. */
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

/** The server has said no. After any other failure it may have done what it was asked for. */
export const isClientError = ({status = 0}: ApiResponse) => status >= 400 && status < 500;

/** The answer was lost, but perhaps not the request. */
export const isOutcomeUnknown = (response: ApiResponse) => !response.ok && !isClientError(response);

/** What an error says of itself. */
export const getErrorMessage = (error: unknown): string => toText(toRecord(error).message);

/** What a field can show of its errors. */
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

/** Where the server takes either, the first one opens: some networks can't reach Google's. */
const CAPTCHA_FIELDS = {yandexCaptchaResponse: 'yandex', g_recaptcha_response: 'google'} as const;

/** The captcha that the server wants solved before it takes a form. */
export const getRequiredCaptcha = ({
  status,
  data,
}: Partial<ApiResponse>): CaptchaType | undefined => {
  const field =
    status === 422 &&
    Object.keys(CAPTCHA_FIELDS).find(name => name in parseErrors(getRefusedFields(data)));
  return field ? CAPTCHA_FIELDS[field as keyof typeof CAPTCHA_FIELDS] : undefined;
};

/** Why a form wasn't taken: messages by field, or else the reason that the failure itself gives. */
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
