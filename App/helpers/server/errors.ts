import {isRecord} from './answers';

type Message = string | string[];

/** Messages by field; the fields of a nested form stand under its name. */
export type FieldErrors = Record<string, Message | Record<string, string>>;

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
    const {field, message} = entry;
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

export const getErrorMessage = (error?: {message?: string} | null): string => error?.message ?? '';
