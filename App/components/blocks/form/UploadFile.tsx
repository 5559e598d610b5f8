import type {ServerStyle} from 'App/api/records/block';
import type {AttachedFile} from 'App/api/records/file';
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {useEffect, useEffectEvent} from 'react';

type UploadFileProps = {
  name?: string;
  label?: string;
  hint?: string;
  containerStyle?: ServerStyle;
  /** From the form, as is what follows. */
  value?: AttachedFile;
  error?: string | string[];
  onChange?: (value: AttachedFile | undefined, params: unknown, name?: string) => void;
};

const DOCUMENTS = ['image/*', 'application/pdf'];

/** It may be a passport: its copy leaves the device once it is taken back, or its form has closed. */
const DeviceCopy = ({file}: {file: AttachedFile}) => {
  const forget = useEffectEvent(() => deletePickedFile(file));
  useEffect(() => () => forget(), []);
  return null;
};

/** A field for one file in a form that a server composed. */
export const UploadFile = (props: UploadFileProps) => {
  const {name, value, error, onChange} = props;
  const change = ([chosen]: AttachedFile[]) => onChange?.(chosen, undefined, name);
  const file = value && Object.keys(value).length > 0 ? value : undefined;
  return (
    <>
      <FileUploader
        title={props.label}
        hint={props.hint}
        error={[error ?? ''].flat()[0]}
        photos={file ? [file] : []}
        docTypes={DOCUMENTS}
        limit={1}
        filesFirst
        onUpload={change}
        onRemove={change}
        style={getTransformBlockStyle(props.containerStyle)}
        testID={name}
      />
      {file && <DeviceCopy key={file.uri} file={file} />}
    </>
  );
};
