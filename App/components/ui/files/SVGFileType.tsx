import type {IconComponent, IconProps} from 'App/components/icons';
import {DOC, JPG, PDF, UnknownFileType, XLSX, XML} from 'App/components/icons/files';
import {DOCX, HEIC, MOV, MP4, PNG, RTF, TXT, XLS, ZIP} from './badges';

const BADGES: [IconComponent, ...types: string[]][] = [
  [PDF, 'pdf', 'application/pdf'],
  [XLSX, 'xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  [XLS, 'xls', 'application/vnd.ms-excel'],
  [DOCX, 'docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  [DOC, 'doc', 'application/msword'],
  [JPG, 'jpg', 'jpeg', 'image/jpg', 'image/jpeg'],
  [HEIC, 'heic', 'image/heic'],
  [PNG, 'png', 'image/png'],
  [XML, 'xml', 'text/xml'],
  [ZIP, 'application/zip'],
  [MOV, 'mov', 'video/mov'],
  [MP4, 'mp4', 'video/mp4'],
  [TXT, 'txt', 'text/plain'],
  [RTF, 'rtf', 'text/rtf'],
];

const BY_TYPE = new Map(BADGES.flatMap(([Badge, ...types]) => types.map(type => [type, Badge])));

/** Icon for a file extension or MIME type. */
export const SVGFileType = ({fileType = '', ...props}: IconProps & {fileType?: string}) => {
  const Badge = BY_TYPE.get(fileType) ?? UnknownFileType;
  return <Badge {...props} />;
};
