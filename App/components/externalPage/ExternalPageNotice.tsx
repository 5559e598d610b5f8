import {PromptPage} from './PromptPage';

type ExternalPageNoticeProps = {
  title: string;
  text?: string;
  /** Opens the page outside the app. */
  button?: string;
  onOpen: () => void;
  onCancel: () => void;
};

/** The buyer is busy with a page outside the app. */
export const ExternalPageNotice = ({
  title,
  text = 'Закончите там и\u00a0вернитесь сюда',
  button = 'Открыть ещё раз',
  onOpen,
  onCancel,
}: ExternalPageNoticeProps) => (
  <PromptPage
    title={title}
    text={text}
    button={{title: button, onPress: onOpen}}
    secondButton={{title: 'Отменить', onPress: onCancel}}
    testID="awayPage"
  />
);
