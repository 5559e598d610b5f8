import type {ServerStyle} from 'App/api/records/block';
import type {AttachedFile} from 'App/api/records/file';
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {forgetPickedFile} from 'App/platform/files/deviceCopies';
import {useEffect, useEffectEvent} from 'react';

type Files = AttachedFile | AttachedFile[];

type UploadFileProps = {
  name?: string;
  label?: string;
  hint?: string;
  limit?: number;
  containerStyle?: ServerStyle;
  /** From the form, as is what follows: one file, or a list where the server allows several. */
  value?: Files;
  error?: string | string[];
  onChange?: (value: Files | undefined, params: unknown, name?: string) => void;
};

const DOCUMENTS = ['image/*', 'application/pdf'];

/** It may be a passport: its copy leaves the device once it is taken back, or its form has closed. */
const DeviceCopy = ({file}: {file: AttachedFile}) => {
  const forget = useEffectEvent(() => forgetPickedFile(file));
  useEffect(() => () => forget(), []);
  return null;
};

/** A field for files in a form that a server composed. */
export const UploadFile = (props: UploadFileProps) => {
  const {name, limit = 1, value, error, onChange} = props;
  const change = (files: AttachedFile[]) =>
    onChange?.(limit > 1 ? files : files[0], undefined, name);
  const files = [value ?? []].flat().filter(file => Object.keys(file).length > 0);
  return (
    <>
      <FileUploader
        title={props.label}
        hint={props.hint}
        error={[error ?? ''].flat()[0]}
        photos={files}
        docTypes={DOCUMENTS}
        limit={limit}
        filesFirst
        onUpload={change}
        onRemove={change}
        style={getTransformBlockStyle(props.containerStyle)}
        testID={name}
      />
      {files.map(file => (
        <DeviceCopy key={file.uri} file={file} />
      ))}
    </>
  );
};
