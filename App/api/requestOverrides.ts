/*
 * Holds the values that developers switch on in one module-level object and merges them into
 * requests. The setters store a value, or undefined to switch it off, and the two transforms read
 * the object on each call, so a change applies to the requests transformed afterwards. The
 * transforms build new objects and don't modify the request they receive.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {Platform} from 'react-native';
import type {ApiRequest, QueryParams} from './request';

type Pair = {name: string; value: string};

/** Values that developers add to requests. Undefined while they are turned off. */
const overrides: {
  ip?: string;
  parameter?: Pair;
  header?: Pair;
  version?: string;
  segment?: string;
} = {};

/** Parses "name=value". A text without "=" is used as the name and as the value. */
export const parsePair = (text = ''): Pair | undefined => {
  // Only the first "=" separates: "a=b=c" gives the name "a" and the value "b=c".
  const end = text.indexOf('=');
  const name = (end < 0 ? text : text.slice(0, end)).trim();
  const value = end < 0 ? name : text.slice(end + 1);
  // A pair needs both parts, so "a=" and "=b" give undefined.
  return name && value ? {name, value} : undefined;
};

/** An invalid header would make every request fail. */
export const isValidHeader = ({name, value}: Pair): boolean =>
  /^[\w!#$%&'*+.^`|~-]+$/.test(name) && /^[\t\x20-\x7e]*$/.test(value);

export const userAgentOf = (version: string): string =>
  `ZV mobile app (${Platform.OS} ${version}/${deviceConfig.buildNumber})`;

export const setUserIp = (isOn: boolean, ip?: string): void => {
  overrides.ip = isOn ? ip : undefined;
};

export const addGetParameter = (isOn: boolean, text?: string): void => {
  overrides.parameter = isOn ? parsePair(text) : undefined;
};

export const addHeader = (isOn: boolean, text?: string): void => {
  const header = isOn ? parsePair(text) : undefined;
  // An invalid header also clears the one set before, instead of leaving it active.
  overrides.header = header && isValidHeader(header) ? header : undefined;
};

export const addVersion = (isOn: boolean, version?: string): void => {
  overrides.version = isOn ? version : undefined;
};

export const addABSegment = (isOn: boolean, segment?: string): void => {
  overrides.segment = isOn ? segment : undefined;
};

export const userIpRequestTransform = (request: ApiRequest): ApiRequest =>
  overrides.ip ? {...request, query: {...request.query, TAVI_IP: overrides.ip}} : request;

/** Adds the query parameters and headers that developers have set. */
export const getParameterRequestTransform = (request: ApiRequest): ApiRequest => {
  const {parameter, segment, header, version} = overrides;
  // Later entries win: an override replaces the request's own parameter of the same name.
  const query: QueryParams = {
    ...request.query,
    ...(parameter && {[parameter.name]: parameter.value}),
    ...(segment && {TAVI_AB_SEGMENT: segment}),
  };
  // The version comes last, so it also replaces a `User-Agent` set through `header`.
  const headers = {
    ...request.headers,
    ...(header && {[header.name]: header.value}),
    ...(version && {
      'X-Tavi-Mobile-App-Version': version,
      'User-Agent': userAgentOf(version),
    }),
  };
  return {...request, query, headers};
};
