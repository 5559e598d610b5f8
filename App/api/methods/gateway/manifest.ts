import type {AppManifest} from 'App/api/records/app';
import {get} from 'App/api/request';
import {isValidHeader, parsePair, userAgentOf} from 'App/api/requestOverrides';

export const gatewayManifestMethods = {
  /**
   * Developers can load the manifest for another test segment or app version, or add a header
   * "name=value".
   */
  getManifest: (abSegment?: string | null, version?: string | null, headerText?: string | null) => {
    const header = parsePair(headerText ?? undefined);
    return get<AppManifest>('/manifest/v2', undefined, {
      headers: {
        ...(abSegment && {'Tavimart-Ab-Segment': abSegment}),
        ...(version && {
          'X-Tavi-Mobile-App-Version': version,
          'User-Agent': userAgentOf(version),
        }),
        ...(header && isValidHeader(header) && {[header.name]: header.value}),
      },
    });
  },
};
