import type {ServerStyle} from 'App/api/records/block';
import type {AttachedFile} from 'App/api/records/file';
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';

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

/** A field for files in a form that a server composed. */
export const UploadFile = (props: UploadFileProps) => {
  const {name, limit = 1, value, error, onChange} = props;
  const change = (files: AttachedFile[]) =>
    onChange?.(limit > 1 ? files : files[0], undefined, name);
  return (
    <FileUploader
      title={props.label}
      hint={props.hint}
      error={[error ?? ''].flat()[0]}
      photos={[value ?? []].flat().filter(file => Object.keys(file).length > 0)}
      docTypes={DOCUMENTS}
      limit={limit}
      filesFirst
      onUpload={change}
      onRemove={change}
      style={getTransformBlockStyle(props.containerStyle)}
      testID={name}
    />
  );
};
