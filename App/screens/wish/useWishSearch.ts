import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';

const MIN_LENGTH = 2;

/**
 * State of the search. `text` is what the user types. `query` follows after a pause, or when the
 * user presses the keyboard's search key.
 */
export const useWishSearch = () => {
  const [isOpen, setIsOpen] = useState(false);
  const [text, setText] = useState('');
  const [query, setQuery] = useState('');
  const trimmed = text.trim();
  const nextQuery = trimmed.length < MIN_LENGTH ? '' : trimmed;
  useEffect(() => {
    const timer = setTimeout(() => setQuery(nextQuery), TimeDelay.delay500);
    return () => clearTimeout(timer);
  }, [nextQuery]);

  const close = () => {
    setIsOpen(false);
    setText('');
    setQuery('');
  };
  return {
    isOpen,
    text,
    query,
    open: () => setIsOpen(true),
    change: setText,
    submit: () => setQuery(nextQuery),
    close,
  };
};
