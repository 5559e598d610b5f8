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
  /** Passed by the form, like `error` and `onChange`. */
  value?: AttachedFile;
  error?: string | string[];
  onChange?: (value: AttachedFile | undefined, params: unknown, name?: string) => void;
};

const DOCUMENTS = ['image/*', 'application/pdf'];

/** Deletes the local copy of the file on unmount, because it may be a passport. */
const FileCleanup = ({file}: {file: AttachedFile}) => {
  const deleteFile = useEffectEvent(() => deletePickedFile(file));
  useEffect(() => () => deleteFile(), []);
  return null;
};

/** Field for one file in a server-driven form. */
export const UploadFile = (props: UploadFileProps) => {
  const {name, value, error, onChange} = props;
  // The list is empty after the user has removed the file, so `chosen` is undefined.
  const change = ([chosen]: AttachedFile[]) => onChange?.(chosen, undefined, name);
  // An empty object means that there is no file.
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
      {file && <FileCleanup key={file.uri} file={file} />}
    </>
  );
};
