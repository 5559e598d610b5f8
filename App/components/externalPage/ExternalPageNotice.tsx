import {PromptPage} from './PromptPage';

type ExternalPageNoticeProps = {
  title: string;
  text?: string;
  /** Title of the button that opens the page outside the app. */
  button?: string;
  onOpen: () => void;
  onCancel: () => void;
};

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
